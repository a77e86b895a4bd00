import { BurmeseStrings, burmeseTexts } from './burmese.ts'
import { EnglishStrings } from './english.ts'

/** By the bank's language codes. Node also runs these files directly, and needs the ".ts" in their imports. */
export const builtInTexts = { en: EnglishStrings, mm: BurmeseStrings }

/** Without texts that have no translation: for these, the bank's English table comes first. */
export const translatedTexts = { en: EnglishStrings, mm: burmeseTexts }
