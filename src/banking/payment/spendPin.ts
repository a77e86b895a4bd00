import { isEmpty } from '@/core/values/validators'
import { requestKey } from '@/forms/page/requestKey'
import { asksForSecret } from '@/forms/page/asksForSecret'
import { isWrongSecret } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { Refused } from './outcome'
import type { PaymentPage, Transaction } from './types'

/** The names of the form's fields into which the user types a PIN, a password or a code. */
export const secretFieldNames = ({ page_field_configuration: rows }: PaymentPage) =>
  rows
    .flatMap(({ row }) => row)
    .filter(asksForSecret)
    .map(({ options }) => options.name ?? '')

/** Marks a refusal because of the form's PIN, which must not go out again: the bank would soon block it. */
export const spendPin = (refusal: Refused, answer: ApiResponse, page: PaymentPage, { request }: Transaction): Refused =>
  isWrongSecret(answer) && secretFieldNames(page).some((name) => !isEmpty(request[requestKey(name)]))
    ? { ...refusal, isPinSpent: true }
    : refusal
