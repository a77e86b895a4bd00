import { parseIntVal } from '@/core/values/convert'
import type { FieldOptions } from './types'

/** How many characters the field holds. Limits of amounts are no lengths. */
export const lengthLimit = ({ maxLength, minMaxBindFrom }: FieldOptions) =>
  maxLength === undefined || minMaxBindFrom ? undefined : parseIntVal(maxLength)
