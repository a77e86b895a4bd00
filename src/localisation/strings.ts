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

/** The first entry for the language that isn't blank, in a record by language code. */
export const entryFor = <Entry>(entries: Readonly<Record<string, Entry>>, language: string) =>
  Object.entries(entries).find(([code, entry]) => sameLanguage(code, language) && !isEmpty(entry))?.[1]

/** One pass, so that braces in a value stay what they are. No markup is left: a value may look like some. */
const fill = (template: string, values: Values) =>
  plainWords(
    fillWording(template, (words) =>
      words.replace(/\{([^{}]+)\}/g, (placeholder, name: string) =>
        Object.hasOwn(values, name) ? String(values[name]) : placeholder,
      ),
    ),
  )

/** What the bank sets among its texts. */
type Setting =
  | 'common.currencyCode'
  | 'common.homeTitle'
  | 'common.mmqr.RIBinNumber'
  | 'common.mmqr.termsandconditionurl'
  | 'common.mmqr.productID'
  | 'common.mmqr.processpaymentime'

/** Most error codes share this text. A language may have it, but not the codes. */
const SORRY_KEY = 'error.message.serverError2'
const SORRY = translatedTexts.en[SORRY_KEY]

function speak(language: string, serverTables: ServerTables) {
  const tables = [language, 'en'].flatMap((code) => [
    // The bank leaves blank what nobody has translated yet.
    { texts: entryFor(serverTables, code) ?? {}, read: readText },
    // The app's own texts may be blank on purpose: "From" stands before a name in English, and after it in Burmese.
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

/** With values it gives letters, not wording. */
export const text = (key: TranslationKey, values?: Values) => speech.text(key, values)

/** For keys composed from data, which may have no text. */
export const findText = (key: string, values?: Values) => speech.findText(key, values)

/** In plain digits. "" while the bank's own isn't known: its texts may have to come yet. */
export const setting = (key: Setting) => speech.setting(key)

/** What English calls it, whatever the user reads: by some names the app knows what a thing is. */
export const findEnglish = (key: string) => speak('en', speech.serverTables).findText(key)

/** `text` for drawing: another function after each change of language or texts. */
export const useText = (): typeof text => useSyncExternalStore(strings.onChange, () => speech.text)
