import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { fillWording } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'

type Settings = NonNullable<ReceiptConfiguration['transaction']>['displayAsCode']

/** Whether a sentence with the bought code replaces the usual note. */
export const hasTokenMessage = (code: Settings) => !!code?.enabled && !isEmpty(code.tokenMessage?.message)

/** The placeholder for the code in the bank's sentence. */
const TOKEN = '###'
const DATE = 'data.TransactionHistoryList.0.TokenDate'
const TIME = 'data.TransactionHistoryList.0.TokenTime'

const read = (path: string | undefined, answer: ApiResponse | undefined) => {
  const value = getValueUsingKey(path, answer)
  return isEmpty(value) ? '' : asText(value)
}

function readDate(answer: ApiResponse | undefined) {
  const [date, time] = [read(DATE, answer), read(TIME, answer)]
  return date && `on ${DateTimeUtils.rewriteDate(date, 'DD MMM YYYY')}${time && ` at ${time}`}`
}

/**
 * The code that the user has bought, such as for electricity, with its label, a sentence about it and its date. Without the
 * code, as after a failed payment, all of them make no sense.
 */
export function receiptToken(settings: Settings, answer: ApiResponse | undefined) {
  if (!settings?.enabled) return undefined
  const { message = '', responseParam } = settings.tokenMessage ?? {}
  const token = read(responseParam, answer)
  const code = read(settings.value, answer)
  if (!token && !code) return undefined
  return {
    label: settings.label ?? '',
    code,
    sentence:
      token || !message.includes(TOKEN)
        ? fillWording(message, (words) => words.replace(TOKEN, () => oneLine(token)))
        : '',
    date: hasTokenMessage(settings) ? readDate(answer) : '',
  }
}
