import { parseFloatVal } from '@/core/values/convert'
import type { FieldOptions } from '@/forms/page/types'

/** The page's size limit for photos, in bytes. Without one, the limit of the build applies. */
export function maxPhotoSize({ size }: FieldOptions) {
  const bytes = parseFloatVal(size)
  return bytes > 0 ? bytes : undefined
}
