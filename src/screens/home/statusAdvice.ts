import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readFlag, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { isValidOperator } from '@/core/values/validators'
import { parseLocale } from '@/localisation/localised'
import type { ApiResponse } from '@/network/types'

const button = {
  enabled: readFlag,
  label: readText,
  /** A route text, or a link for the phone; without it the button only closes the dialog. */
  screenName: readText,
}
type Button = Read<typeof button>

const readRule = readRecord({
  enabled: readFlag,
  /** Path into the whole answer. */
  parameter: readText,
  /** One of `Operator`. */
  operator: readText,
  value: readAny,
  showMessage: readText,
  /** Opens a screen in place of the dialog. */
  redirect: readRecord({ enabled: readFlag, screenName: readText }),
  positiveButton: readRecord(button),
  negativeButton: readRecord(button),
})

type Advice = Readonly<{ screen: string } | { message: string; positive: Button; negative: Button }>

/** What the first rule of the bank's that holds for the account wants from the user. */
export function findAdvice(answer: ApiResponse, rules: readonly unknown[]): Advice | undefined {
  const rule = rules
    .map((one) => readRule(parseLocale(one)))
    .find((one) => {
      if (!one?.enabled) return false
      const { parameter = '', operator, value = '' } = one
      return isValidOperator(getValueUsingKey(parameter, answer), operator, value)
    })
  if (!rule) return undefined
  const { redirect, showMessage: message = '', positiveButton, negativeButton } = rule
  if (redirect?.enabled) return { screen: redirect.screenName ?? '' }
  return { message, positive: ifEnabled(positiveButton), negative: ifEnabled(negativeButton) }
}

const ifEnabled = (one: Button | undefined): Button => (one?.enabled ? one : {})
