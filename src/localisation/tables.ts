import { BurmeseStrings, burmeseTexts } from './burmese.ts'
import { EnglishStrings } from './english.ts'

/** By the bank's language codes. Node runs these tables as they are, hence the ".ts" in their imports. */
export const builtInTexts = { en: EnglishStrings, mm: BurmeseStrings }

/** Without what was left in English: there the bank's English table has the first word. */
export const translatedTexts = { en: EnglishStrings, mm: burmeseTexts }
