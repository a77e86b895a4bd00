import { isEmpty } from '@/core/values/validators'
import { requestKey } from '@/forms/page/requestKey'
import { asksForSecret } from '@/forms/page/asksForSecret'
import { isWrongSecret } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { Refused } from './outcome'
import type { PaymentPage, Transaction } from './types'

/** The names of the form's fields into which the user types a PIN, a password or an OTP. */
const secretFieldNames = ({ page_field_configuration: rows }: PaymentPage) =>
  rows
    .flatMap(({ row }) => row)
    .filter(asksForSecret)
    .map(({ options }) => options.name ?? '')

/**
 * Marks a refusal if the form's PIN was wrong. The user has to type it again, since the bank blocks a PIN after some
 * tries.
 */
export const markWrongPin = (
  refusal: Refused,
  answer: ApiResponse,
  page: PaymentPage,
  { request }: Transaction,
): Refused =>
  isWrongSecret(answer) && secretFieldNames(page).some((name) => !isEmpty(request[requestKey(name)]))
    ? { ...refusal, isPinWrong: true }
    : refusal
