import { parseIntVal } from '@/core/values/convert'
import type { FieldOptions } from '@/forms/page/types'

const USUAL = 6
const LONGEST = 50

/** The length of an OTP or captcha. Each character is drawn, so an impossible length is replaced by the usual one. */
export function codeLengthOf({ maxLength }: FieldOptions) {
  const length = parseIntVal(maxLength)
  return length > 0 && length <= LONGEST ? length : USUAL
}
