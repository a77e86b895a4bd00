import { UniqueLanguageKey } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { isRecord, readOwn } from '@/core/values/objects'
import { entryFor, findText, strings } from './strings'

type Localised = { locale: Readonly<Record<string, unknown>> | null }

/** A record such as {locale: {en: …, mm: …}}. The `locale` of an option is only a language code. */
const isLocalised = (value: unknown): value is Localised =>
  isRecord(value) && (isRecord(value.locale) || value.locale === null)

/** Whether a configured text has the form of a text key. */
const validateIncludes = (value: unknown) =>
  typeof value === 'string' && UniqueLanguageKey.includes(value.split('.', 1)[0] ?? '')

const translate = (value: string) => (validateIncludes(value) ? findText(value) : undefined) ?? value

/** Reads a value from the entry in the user's language, or else from the English one. */
export const findInLanguage = <Value>(
  { locale }: Localised,
  read: (entry: unknown) => Value | undefined,
  language = strings.getLanguage(),
) => read(entryFor(locale ?? {}, language)) ?? read(entryFor(locale ?? {}, 'en'))

/** The entry in the user's language, or else the English one. */
export const inLanguage = (localised: Localised) => findInLanguage(localised, (entry) => entry) ?? ''

/** The label of a choice may consist of several values, such as a bank and an account. */
const isOfParts = (value: unknown): value is readonly unknown[] => Array.isArray(value) && value.some(isRecord)

/**
 * The user's text for a value that the bank has configured: a text key, texts by language with or without their
 * `locale`, several values, or a plain text.
 */
export function getTitle(value: unknown): string {
  if (typeof value === 'string') return translate(value)
  if (isOfParts(value)) {
    const words = value.map((part) => wordsOf(readOwn(part, 'value')))
    return words.filter(Boolean).join(' · ')
  }
  const title = isRecord(value) ? inLanguage(isLocalised(value) ? value : { locale: value }) : value
  return typeof title === 'string' || typeof title === 'number' ? String(title) : ''
}

/** The same for data, such as a name or a note. No text counts as a text key, since a user may have typed it. */
export const wordsOf = (value: unknown): string =>
  isRecord(value) || isOfParts(value) ? getTitle(value) : asText(value ?? '')

const copy = (tree: unknown, read: (text: string) => string): unknown => {
  if (typeof tree === 'string') return read(tree)
  if (Array.isArray(tree)) return tree.map((item: unknown) => copy(item, read))
  if (!isRecord(tree)) return tree
  return Object.fromEntries(
    Object.entries(tree).map(([name, value]) => [name, isLocalised(value) ? inLanguage(value) : copy(value, read)]),
  )
}

/** A copy of a configured tree in the current language. */
export const parseLocale = <Tree>(tree: Tree) => copy(tree, translate) as Tree

/** The same for records of payments, without text keys: a user may have typed "common.success" as a note. */
export const localiseData = <Tree>(tree: Tree) => copy(tree, (text) => text) as Tree

/**
 * Whether the language is written from right to left. The app's layout follows the bank's list of languages instead.
 * @public
 */
export const isRTL = () => ['ar', 'ku'].includes(strings.getLanguage())
