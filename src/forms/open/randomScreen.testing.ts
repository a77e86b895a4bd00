import { strings } from '@/localisation/strings'
import type { Form, FormField } from './createForm'
import { factsOf, prefixConfig } from './randomPage.testing'
import type { FieldOptions, FormRequest } from '../page/types'

/** What stands on a page, or in a request, by the names of the request. */
export type Words = Readonly<Record<string, string>>

/** Labels of the bank's end with one: "June.en" and "June.mm" say the same. */
export const languages = ['en', 'mm']
export const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number'
    ? String(value)
        .trim()
        .replace(/\.(en|mm)$/, '')
    : ''
/** 200 and "200.00" are the same amount. */
const plain = (text: string) => (/^\d+\.\d+$/.test(text) ? String(Number(text)) : text)
const wordsOf = (entries: readonly (readonly [string, unknown])[]): Words =>
  Object.fromEntries(entries.map(([name, value]) => [name, plain(textOf(value))]))

export const fieldsOf = ({ groups }: Form) => groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
export const isSeen = ({ input_type, getState }: FormField) => input_type !== 'hidden' && getState().isVisible

/** What stands before a value, and is sent with it. */
export const prefixOf = ({ prefixConfig = {} }: FieldOptions) =>
  prefixConfig.bindInRequest ? (prefixConfig.key ?? '') : ''

function readField({ input_type, getState }: FormField): readonly (readonly [string, unknown])[] {
  const { options } = getState()
  const { name = '', updatedValue, selectedValue, shownValue, from } = options
  const key = name.replace(/_#.*/, '')
  if (input_type === 'link') return []
  if (input_type === 'label') return [[key, shownValue]]
  if (input_type === 'text-conversion') return [[key, updatedValue]]
  if (input_type === 'text') return [[key, textOf(updatedValue) && prefixOf(options) + textOf(updatedValue)]]
  if (input_type === 'wallet-widget') return [[from?.name ?? '', from?.selectedValue?.value]]
  const names = input_type === 'listView' ? [key, `${key}Value`] : [key]
  return [...names.map((one) => [one, updatedValue] as const), [`${key}Label`, selectedValue?.label]]
}
/** What is converted says the amount where no other field does. */
const readConverted = ({ input_type, getState }: FormField) =>
  input_type === 'text-conversion' ? [['amount', getState().options.convertedValue] as const] : []
export function readScreen(form: Form) {
  const seen = fieldsOf(form).filter(isSeen)
  return wordsOf([...seen.flatMap(readConverted), ...seen.flatMap(readField)])
}

/** Lists are asked for by a number without its prefix. */
const bare = (value = '') => value.replace(prefixConfig.key, '')

/** What somebody who has read the screen would say of the request. What has no place there is the page's own. */
export function compare(request: FormRequest, screen: Words) {
  const { page_id: _, ...sent } = wordsOf(Object.entries(request))
  for (const [name, value] of Object.entries({ ...sent, ...screen })) {
    const said = sent[name] ?? ''
    if (said !== value) return `${name} says "${value}", and "${said}" is sent`
    const facts = factsOf(value)
    const isRead = name in screen || Object.values(screen).includes(value)
    if (value && !isRead && facts.length === 0) return `${name} isn't in sight, and "${value}" is sent`
    const [about] = facts.find(([fact, known]) => bare(sent[fact]) !== bare(known)) ?? []
    if (about) return `${name} is sent as "${value}", and ${about} as "${sent[about] ?? ''}"`
  }
  return undefined
}

/** What the bank has said before the language was changed. */
export function findOldWords(form: Form) {
  const lists = fieldsOf(form).filter((field) => isSeen(field) && field.getState().options.status !== 'failed')
  const labels = lists.flatMap((field) => field.getItems().map(({ label }) => String(label)))
  const others = languages.filter((one) => one !== strings.getLanguage())
  const old = labels.find((label) => others.some((one) => label.endsWith(`.${one}`)))
  return old && `"${old}" is offered in another language`
}
