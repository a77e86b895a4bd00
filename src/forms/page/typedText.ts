import { plainDigits } from '@/core/text/plainDigits'
import { typedAmount } from '@/store/bindings'
import { isMoney } from './inputs/text'
import { fitNumber, holdsDigits, withoutGaps } from './phoneNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './types'

/**
 * Formats a typed or pasted text for the field. No key is ignored: a text that is too long is kept, and gives an
 * error.
 */
export function readTyped(typed: string, options: FieldOptions) {
  if (isMoney(options)) return typedAmount(typed)
  if (!holdsDigits(options)) return typed
  const plain = plainDigits(typed)
  return fitNumber(options.type === 'number' ? withoutGaps(plain) : plain, options)
}

/** Whether the field is full, so that the bank can be asked about the value. */
export const isFull = (text: string, options: FieldOptions) => text.length === lengthLimit(options)
