import { isEmpty } from '@/core/values/validators'
import { inputTypes } from '@/forms/page/inputTypes'
import { requestKey } from '@/forms/page/requestKey'
import { takesSecret } from '@/forms/page/takesSecret'
import { isRefused } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { Refused } from './outcome'
import { submitSendsCode } from './roadOf'
import type { PaymentPage, Transaction } from './types'

/** The names of the form's fields into which the user types a PIN, a password or a code. */
export const pinsOf = ({ page_field_configuration: rows }: PaymentPage) =>
  rows
    .flatMap(({ row }) => row)
    .filter((field) => inputTypes[field.input_type].isTyped && takesSecret(field))
    .filter(({ options }) => options.type !== 'hidden' && !options.isDisabled)
    .map(({ options }) => options.name ?? '')

/**
 * Once the bank has refused what the form sent, nobody can tell whether the PIN in it was the reason. So it is spent: the
 * bank blocks a wrong one that comes again and again.
 */
export function spendPin(refusal: Refused, answer: ApiResponse, page: PaymentPage, transaction: Transaction): Refused {
  // Before it sent the code, the bank had accepted the PIN.
  const isKnownToFit = submitSendsCode(page) && transaction.hasCode === true
  const isSent = pinsOf(page).some((name) => !isEmpty(transaction.request[requestKey(name)]))
  return isSent && !isKnownToFit && isRefused(answer) ? { ...refusal, isPinSpent: true } : refusal
}
