import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { fillWording } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'

type Settings = NonNullable<ReceiptConfiguration['transaction']>['displayAsCode']

/** Whether a sentence with the token stands in place of the usual note. */
export const hasTokenMessage = (code: Settings) => !!code?.enabled && !isEmpty(code.tokenMessage?.message)

/** Stands for the token in the bank's sentence. */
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

/** What the user has bought: a code, what it is called, a sentence about it and since when it is valid. */
export function receiptToken(code: Settings, answer: ApiResponse | undefined) {
  if (!code?.enabled) return undefined
  const { message = '', responseParam } = code.tokenMessage ?? {}
  const token = read(responseParam, answer)
  return {
    label: code.label ?? '',
    code: read(code.value, answer),
    // Without the token, a sentence about it says nothing.
    sentence:
      token || !message.includes(TOKEN)
        ? fillWording(message, (words) => words.replace(TOKEN, () => oneLine(token)))
        : '',
    date: hasTokenMessage(code) ? readDate(answer) : '',
  }
}
