/** What may be typed into a field. */
export type InputFilter = 'digits' | 'characters' | 'amount'

/** At most 18 digits, or 19 characters with a point. */
function isAmount(text: string) {
  if (Number.isNaN(parseFloat(text))) return true // not an amount at all, such as a word to search for
  return /^\d+(\.\d{0,8})?$/.test(text) && text.length <= (text.includes('.') ? 19 : 18)
}

const filters: Readonly<Record<InputFilter, (text: string) => boolean>> = {
  digits: (text) => /^\d+$/.test(text),
  characters: (text) => /^[a-z\s]+$/i.test(text),
  amount: isAmount,
}

/** A field can always be emptied. */
export const passes = (text: string, filter: InputFilter | undefined) =>
  text === '' || filter === undefined || filters[filter](text)
