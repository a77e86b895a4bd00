import { parseIntVal } from '@/core/values/convert'
import type { FieldOptions } from '@/forms/page/types'

const USUAL = 6
const LONGEST = 12

/** How many characters a code or a captcha has. Each is drawn, so a length that none has counts as missing. */
export function codeLengthOf({ maxLength }: FieldOptions) {
  const length = parseIntVal(maxLength)
  return length > 0 && length <= LONGEST ? length : USUAL
}
