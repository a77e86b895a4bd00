import { isEmpty } from '@/core/values/validators'
import type { FieldOptions } from './options'

/** Whether a label shows stars in place of some characters. The bank needs the whole value (`rawValue`). */
export const isMasked = ({ displayAsMask, rawValue }: FieldOptions) =>
  displayAsMask?.enabled === true && !isEmpty(rawValue)
