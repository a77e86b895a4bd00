import { isValidAmount, validateNumeric, validCharacter } from '../values/validators'

/** What may be typed into a field. */
export type InputFilter = 'digits' | 'characters' | 'amount'

/** What isn't an amount at all passes, such as a word to search for. */
const isAmount = (text: string) => Number.isNaN(parseFloat(text)) || isValidAmount(text) !== null

const filters: Readonly<Record<InputFilter, (text: string) => boolean>> = {
  digits: validateNumeric,
  characters: validCharacter,
  amount: isAmount,
}

/** A field can always be emptied. */
export const passes = (text: string, filter: InputFilter | undefined) =>
  text === '' || filter === undefined || filters[filter](text)
