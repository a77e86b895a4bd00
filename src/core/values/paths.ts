import { asText, type ConfiguredText } from './convert'
import { fillWording } from '../text/markup'
import type { Wording } from '../text/markup'
import { oneLine } from '../text/oneLine'
import { isEmpty } from './validators'
import { isRecord, overlay, readOwn } from './objects'

/** "list[0].name" and "list.0.name" are the same. If the whole path is a key of the record, that key counts. */
function read(path: string, data: unknown): unknown {
  const inner = /\{([^}]*)\}/.exec(path)
  const whole = inner ? path.split(inner[0]).join(asText(getValueUsingKey(inner[1], data))) : path
  const keys = readOwn(data, whole) === undefined ? whole.replace(/^\[|\]/g, '').split(/[.[]/) : [whole]
  return keys.reduce(readOwn, data)
}

const hasLocale = (value: unknown) => isRecord(value) && isRecord(value.locale)

/** A name by language comes with or without `locale`. */
const isByLanguage = (value: unknown) => hasLocale(value) || typeof readOwn(value, 'en') === 'string'

/** Joins two texts. If one of them is a name by language, or both are, they are joined in each language. */
function join(before: unknown, next: unknown): unknown {
  const values = [before, next].map((value) => (hasLocale(value) ? readOwn(value, 'locale') : value))
  const languages = Object.keys(Object.assign({}, ...values.filter(isRecord)) as object)
  function textIn(value: unknown, language: string) {
    const texts = isRecord(value) ? [language, 'en'].map((code) => readOwn(value, code)) : [value]
    return asText(texts.find((text) => !isEmpty(text)) ?? '')
  }
  const joinIn = (language: string) =>
    values
      .map((value) => textIn(value, language))
      .join(' ')
      .trim()
  if (languages.length === 0) return joinIn('')
  const joined = Object.fromEntries(languages.map((language) => [language, joinIn(language)]))
  return [before, next].some(hasLocale) ? { locale: joined } : joined
}

/** "first" for "user.firstName" and "User.first_name", but nothing for a value that isn't a part of a name. */
const partOfName = (path: string) => /(first|middle|last)_?name$/i.exec(path)?.[1]?.toLowerCase()

/** Many people have the same first and last name, such as "Su Su". But two first names are of the same person. */
function isOtherPart(path: string, before: readonly string[]) {
  const [part, ...parts] = [path, ...before].map(partOfName)
  return part !== undefined && parts.some((one) => one !== undefined) && !parts.includes(part)
}

/** Joins texts with spaces. The same text under another name is left out. Other records and lists replace the values before. */
function readAlternatives(paths: readonly string[], data: unknown): unknown {
  let result: unknown = ''
  paths.forEach((path, position) => {
    const value = read(path, data)
    if (isEmpty(value)) return
    if (typeof value === 'object' && !(isByLanguage(value) && result !== '')) result = value
    else if (asText(value) !== result || isOtherPart(path, paths.slice(0, position)))
      result = position > 0 ? join(result, value) : asText(value)
  })
  return result
}

/**
 * Reads a path of the bank's configuration: "accounts.{selectedIndex}.balance" takes a part of the path from the data,
 * "firstName|lastName" joins the values.
 */
export function getValueUsingKey(path: ConfiguredText, data: unknown): unknown {
  if (isEmpty(path)) return path
  const text = asText(path)
  const value = text.includes('|') ? readAlternatives(text.split('|'), data) : read(text, data)
  if (value === '-' && text.includes('FEES')) return '0.0'
  return typeof value === 'string' ? value.trim() : value
}

/**
 * Fills "Pay {amount} to {receiver.name}" in one pass, so braces in a value stay as they are. `write` turns each value
 * into text, and gets its position in the template.
 */
export const formatString = (
  template: ConfiguredText,
  data: unknown,
  write: (value: unknown, at: number) => string = asText,
): string =>
  asText(template ?? '').replace(/\{([^}]*)\}/g, (placeholder: string, path: string, at: number) =>
    isEmpty(path) ? placeholder : write(getValueUsingKey(path, data) ?? '-', at),
  )

/** The same for a web address. Values are encoded, so they can't add a part to it, except one at the very start. */
export const formatAddress = (template: ConfiguredText, data: unknown) =>
  formatString(template, data, (value, at) =>
    // Half of a surrogate pair can't be encoded.
    at === 0 ? asText(value) : encodeURIComponent(asText(value).replace(/[\ud800-\udfff]/gu, '\ufffd')),
  )

type Plain = Readonly<Record<string, ConfiguredText>>

/**
 * The same for a text with markup: values become one line each, and their markup isn't parsed. `toText` reads values
 * that may be names by language.
 */
export function formatWording(template: Wording, data: Plain): Wording
export function formatWording(template: Wording, data: unknown, toText: (value: unknown) => string): Wording
export function formatWording(template: Wording, data: unknown, toText: (value: unknown) => string = asText) {
  return fillWording(template, (words) => formatString(words, data, (value) => oneLine(toText(value))))
}

/** Searches members in order. A record's own value counts from its first plain member on, after records before that. */
function search(node: unknown, key: string): unknown {
  if (typeof node !== 'object' || node === null) return ''
  for (const member of Object.values(node) as unknown[]) {
    const value = Array.isArray(node)
      ? getElementValue({ response: member, searchKey: key })
      : typeof member === 'object'
        ? search(member, key)
        : readOwn(node, key)
    if (!isEmpty(value)) return value
  }
  return ''
}

/** The first value under the key, at any depth. Values of several keys ("firstName|lastName") are joined. */
export function getElementValue({ response, searchKey }: { response: unknown; searchKey: ConfiguredText }): unknown {
  if (isEmpty(searchKey)) return ''
  return asText(searchKey)
    .split('|')
    .map((key) => search(response, key))
    .reduce((result, value) => (isRecord(value) ? overlay(result, value) : (asText(result) + asText(value)).trim()), '')
}
