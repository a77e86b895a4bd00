import { isValidAmount, validateNumeric, validCharacter } from '../values/validators'

/** What the user may type into a field. */
export type InputFilter = 'digits' | 'characters' | 'amount'

/** Text that doesn't start with a number passes, such as a word to search for. */
const isAmount = (text: string) => Number.isNaN(parseFloat(text)) || isValidAmount(text) !== null

const filters: Readonly<Record<InputFilter, (text: string) => boolean>> = {
  digits: validateNumeric,
  characters: validCharacter,
  amount: isAmount,
}

/** The user can always clear a field. */
export const passes = (text: string, filter: InputFilter | undefined) =>
  text === '' || filter === undefined || filters[filter](text)
