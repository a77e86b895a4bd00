import { plainDigits } from '@/core/text/plainDigits'
import { typedAmount } from '@/store/bindings'
import { isMoney } from './inputs/text'
import { fitNumber, holdsDigits, isFinished, mayHoldMobile } from './phoneNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './types'

/** Bills and cards show long numbers in groups: "1234 5678", "1234-5678". */
const withoutGaps = (digits: string) => digits.replace(/(?<=\d)[\s\p{Pd}]+(?=\d)/gu, '')

/**
 * Formats a typed or pasted text for the field. No key is ignored: a text that is too long is kept, and gives an
 * error.
 */
export function readTyped(typed: string, options: FieldOptions) {
  if (isMoney(options)) return typedAmount(typed)
  if (mayHoldMobile(options)) return fitNumber(typed, options)
  if (!holdsDigits(options)) return typed
  const plain = plainDigits(typed)
  return options.type === 'number' ? withoutGaps(plain) : plain
}

/** Whether the field is full, so that the bank can be asked about the value. */
export const isFull = (text: string, options: FieldOptions) =>
  text.length === lengthLimit(options) && (!mayHoldMobile(options) || isFinished(text, options))
