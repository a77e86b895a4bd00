import { typedAmount } from '@/store/bindings'
import { isMoney } from './inputs/text'
import { fitNumber, isFinished, mayHoldMobile } from './phoneNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './types'

/** What is typed or pasted, as the field writes it. No key goes astray: what doesn't fit stays, and is refused. */
export function readTyped(typed: string, options: FieldOptions) {
  if (isMoney(options)) return typedAmount(typed)
  return mayHoldMobile(options) ? fitNumber(typed, options) : typed
}

/** Whether nothing more fits in, so that the bank may hear of it. */
export const isFull = (text: string, options: FieldOptions) =>
  text.length === lengthLimit(options) && (!mayHoldMobile(options) || isFinished(text, options))
