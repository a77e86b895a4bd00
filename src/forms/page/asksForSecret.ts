import { inputTypes } from './inputTypes'
import { requestKey } from './requestKey'
import type { ReadField } from './types'

/** Some pages don't configure the user's PIN or code by its type. "voucherPin" and "postalPinCode" are other values. */
const ownSecret = /^(?:otp|(?:[mt]|transaction)?pin)$/i

/** Whether the user types their PIN, a password or an OTP into the field. */
export const asksForSecret = ({ input_type, options: { name = '', type, isDisabled } }: ReadField) =>
  inputTypes[input_type].isTyped &&
  (input_type === 'otp' || type === 'password' || ownSecret.test(requestKey(name))) &&
  type !== 'hidden' &&
  !isDisabled
