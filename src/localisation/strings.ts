import { useSyncExternalStore } from 'react'
import { fillWording, plainWords } from '@/core/text/markup'
import { plainDigits } from '@/core/text/plainDigits'
import { readText, readType } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { TranslationKey, TranslationTable } from './english.ts'
import { translatedTexts } from './tables.ts'

export type { TranslationKey, TranslationTable }

type Values = Readonly<Record<string, string | number>>
type ServerTables = Readonly<Record<string, TranslationTable>>

/** Phones call Burmese "my", the bank calls it "mm". */
const bankCode = (language: string) => (language === 'my' ? 'mm' : language)
export const sameLanguage = (one: string, other: string) => bankCode(one) === bankCode(other)

/** The first entry for the language that isn't blank. `entries` are by language code. */
export const entryFor = <Entry>(entries: Readonly<Record<string, Entry>>, language: string) =>
  Object.entries(entries).find(([code, entry]) => sameLanguage(code, language) && !isEmpty(entry))?.[1]

/** Fills in one pass, so braces in a value stay. The result is plain text, since a value may look like markup. */
const fill = (template: string, values: Values) =>
  plainWords(
    fillWording(template, (words) =>
      words.replace(/\{([^{}]+)\}/g, (placeholder, name: string) =>
        Object.hasOwn(values, name) ? String(values[name]) : placeholder,
      ),
    ),
  )

/** Settings that the bank keeps among its texts. */
type Setting =
  | 'common.currencyCode'
  | 'common.homeTitle'
  | 'common.mmqr.RIBinNumber'
  | 'common.mmqr.termsandconditionurl'
  | 'common.mmqr.productID'
  | 'common.mmqr.processpaymentime'

/** Most error codes have this text. A language may translate it, but not each code. */
const SORRY_KEY = 'error.message.serverError2'
const SORRY = translatedTexts.en[SORRY_KEY]

function speak(language: string, serverTables: ServerTables) {
  const tables = [language, 'en'].flatMap((code) => [
    // In the bank's tables, a blank text is one that isn't translated yet.
    { texts: entryFor(serverTables, code) ?? {}, read: readText },
    // The app's own texts may be blank on purpose: "From" comes before a name in English, and after it in Burmese.
    { texts: entryFor<Partial<TranslationTable>>(translatedTexts, code) ?? {}, read: readType },
  ])
  const findText = (key: string, values?: Values): string | undefined => {
    for (const { texts, read } of tables) {
      const template = Object.hasOwn(texts, key) ? read(texts[key]) : undefined
      if (template === SORRY && key !== SORRY_KEY) return findText(SORRY_KEY)
      if (template !== undefined) return values ? fill(template, values) : template
    }
    return undefined
  }
  const text = (key: TranslationKey, values?: Values) => findText(key, values) ?? key
  const setting = (key: Setting) => plainDigits(findText(key) ?? '').trim()
  return { language, serverTables, findText, text, setting }
}

let speech = speak('en', {})
const listeners = new Set<() => void>()

export const strings = {
  getLanguage: () => speech.language,
  use(language: string, serverTables: ServerTables) {
    if (language === speech.language && serverTables === speech.serverTables) return
    speech = speak(language, serverTables)
    listeners.forEach((listener) => listener())
  },
  onChange(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

/** Without `values`, the text may contain markup. With them, it is plain text. */
export const text = (key: TranslationKey, values?: Values) => speech.text(key, values)

/** For keys that are composed from data, and may have no text. */
export const findText = (key: string, values?: Values) => speech.findText(key, values)

/** With digits from "0" to "9". "" if there is no value, for example while the bank's texts are still loading. */
export const setting = (key: Setting) => speech.setting(key)

/** The English text in any language. The app recognises some things by their English names. */
export const findEnglish = (key: string) => speak('en', speech.serverTables).findText(key)

/** `text` as a hook: a change of language or texts gives a new function, and so redraws the component. */
export const useText = (): typeof text => useSyncExternalStore(strings.onChange, () => speech.text)
