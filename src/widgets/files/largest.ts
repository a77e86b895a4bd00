import { parseFloatVal } from '@/core/values/convert'
import type { FieldOptions } from '@/forms/page/types'

/** The most bytes that the page allows a photo; without a word of it, the build says so. */
export function largest({ size }: FieldOptions) {
  const bytes = parseFloatVal(size)
  return bytes > 0 ? bytes : undefined
}
