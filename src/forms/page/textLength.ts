import { parseIntVal } from '@/core/values/convert'
import type { FieldOptions } from './options'

/** The highest number of characters. For amounts, limits aren't lengths. */
export const lengthLimit = ({ maxLength, minMaxBindFrom }: FieldOptions) =>
  maxLength === undefined || minMaxBindFrom ? undefined : parseIntVal(maxLength)
