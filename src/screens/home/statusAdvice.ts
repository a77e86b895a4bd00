import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readFlag, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { isValidOperator } from '@/core/values/validators'
import { parseLocale } from '@/localisation/localised'
import type { ApiResponse } from '@/network/types'

const button = {
  enabled: readFlag,
  label: readText,
  /** A route, or a link that another app opens. Without it, the button only closes the dialog. */
  screenName: readText,
}
type Button = Read<typeof button>

const readRule = readRecord({
  enabled: readFlag,
  /** A path in the bank's answer with the account. */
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

/** The rules that this account meets, as the bank has configured them. */
export const findMet = (answer: ApiResponse, rules: readonly unknown[]) =>
  rules.filter((rule) => {
    const { enabled, parameter = '', operator, value = '' } = readRule(rule) ?? {}
    return enabled === true && isValidOperator(getValueUsingKey(parameter, answer), operator, value)
  })

const ifEnabled = (one: Button | undefined): Button => (one?.enabled ? one : {})

/** What the bank's rules want to show the user for this account: any number of screens, and one dialog at most. */
export function findAdvice(answer: ApiResponse, rules: readonly unknown[]) {
  const met = findMet(answer, rules).map((rule) => readRule(parseLocale(rule)) ?? {})
  const dialogRule = met.find(({ redirect }) => !redirect?.enabled)
  return {
    screens: met.flatMap(({ redirect }) => (redirect?.enabled ? [redirect.screenName ?? ''] : [])),
    dialog: dialogRule && {
      message: dialogRule.showMessage ?? '',
      positive: ifEnabled(dialogRule.positiveButton),
      negative: ifEnabled(dialogRule.negativeButton),
    },
  }
}
