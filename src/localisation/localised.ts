import { UniqueLanguageKey } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { isRecord, readOwn } from '@/core/values/objects'
import { entryFor, findText, strings } from './strings'

type Localised = { locale: Readonly<Record<string, unknown>> | null }

/** {locale: {en: …, mm: …}}. An option's `locale` is a mere language code. */
const isLocalised = (value: unknown): value is Localised =>
  isRecord(value) && (isRecord(value.locale) || value.locale === null)

/** Whether a configured text has the form of a text key. */
const validateIncludes = (value: unknown) =>
  typeof value === 'string' && UniqueLanguageKey.includes(value.split('.', 1)[0] ?? '')

const translate = (value: string) => (validateIncludes(value) ? findText(value) : undefined) ?? value

/** What the entry in the user's language holds of what is wanted, else what the English one does. */
export const findInLanguage = <Value>(
  { locale }: Localised,
  read: (entry: unknown) => Value | undefined,
  language = strings.getLanguage(),
) => read(entryFor(locale ?? {}, language)) ?? read(entryFor(locale ?? {}, 'en'))

/** The entry in the user's language, else the English one. */
export const inLanguage = (localised: Localised) => findInLanguage(localised, (entry) => entry) ?? ''

/** The label of a choice may be made of several values, such as a bank and an account. */
const isOfParts = (value: unknown): value is readonly unknown[] => Array.isArray(value) && value.some(isRecord)

/**
 * What the user reads of a text that the bank has configured: a key, texts by language with or without their `locale`,
 * several values, or a plain text.
 */
export function getTitle(value: unknown): string {
  if (typeof value === 'string') return translate(value)
  if (isOfParts(value)) return value.map((part) => wordsOf(readOwn(part, 'value'))).join(' · ')
  const title = isRecord(value) ? inLanguage(isLocalised(value) ? value : { locale: value }) : value
  return typeof title === 'string' || typeof title === 'number' ? String(title) : ''
}

/** The same of what stands in a record, such as a name or a note. No text is taken for a key: people type words, too. */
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

/** The same for records of payments. A note that reads "common.success" is what somebody wrote. */
export const localiseData = <Tree>(tree: Tree) => copy(tree, (text) => text) as Tree

/**
 * Whether the language is written from right to left; the layout turns by the bank's list of languages.
 * @public
 */
export const isRTL = () => ['ar', 'ku'].includes(strings.getLanguage())
