import { isEmpty } from '@/core/values/validators'
import type { ReadField } from './types'

/** Whether a label shows stars in place of some characters. The bank needs the whole value (`rawValue`). */
export const isMaskedLabel = ({ options: { displayAsMask, rawValue } }: ReadField) =>
  displayAsMask?.enabled === true && !isEmpty(rawValue)
