import { parseIntVal } from '@/core/values/convert'
import type { FieldOptions } from './options'

/** How many characters the field holds. Limits of amounts are no lengths. */
export const lengthLimit = ({ maxLength, minMaxBindFrom }: FieldOptions) =>
  maxLength === undefined || minMaxBindFrom ? undefined : parseIntVal(maxLength)
