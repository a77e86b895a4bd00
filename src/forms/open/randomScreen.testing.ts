import { strings } from '@/localisation/strings'
import type { Form, FormField } from './createForm'
import { factsOf, prefixConfig } from './randomPage.testing'
import type { FieldOptions, FormRequest } from '../page/types'

/** The texts on a page or in a request, by their names in the request. */
export type Words = Readonly<Record<string, string>>

/** The bank's labels end with a language: "June.en" and "June.mm" mean the same. */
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

/** The prefix that is sent with a value. */
export const prefixOf = ({ prefixConfig = {} }: FieldOptions) =>
  prefixConfig.bindInRequest ? (prefixConfig.key ?? '') : ''

function readField({ input_type, getState }: FormField): readonly (readonly [string, unknown])[] {
  const { options } = getState()
  const { name = '', updatedValue, selectedValue, shownValue, from } = options
  const key = name.replace(/_#.*/, '')
  if (input_type === 'link' || input_type === 'button') return []
  if (input_type === 'label') return [[key, shownValue]]
  if (input_type === 'text-conversion') return [[key, updatedValue]]
  if (input_type === 'text') return [[key, textOf(updatedValue) && prefixOf(options) + textOf(updatedValue)]]
  if (input_type === 'wallet-widget') return [[from?.name ?? '', from?.selectedValue?.value]]
  const names = input_type === 'listView' ? [key, `${key}Value`] : [key]
  return [...names.map((one) => [one, updatedValue] as const), [`${key}Label`, selectedValue?.label]]
}
/** A converted amount counts as the amount if no other field has one. */
const readConverted = ({ input_type, getState }: FormField) =>
  input_type === 'text-conversion' ? [['amount', getState().options.convertedValue] as const] : []
export function readScreen(form: Form) {
  const seen = fieldsOf(form).filter(isSeen)
  return wordsOf([...seen.flatMap(readConverted), ...seen.flatMap(readField)])
}

/** Lists are asked for by a number without its prefix. */
const bare = (value = '') => value.replace(prefixConfig.key, '')

/** Compares the request with the screen, and returns the first difference. */
export function compare(request: FormRequest, screen: Words) {
  const { page_id: _, ...sent } = wordsOf(Object.entries(request))
  for (const [name, value] of Object.entries({ ...sent, ...screen })) {
    const sentValue = sent[name] ?? ''
    if (sentValue !== value) return `${name} shows "${value}", and "${sentValue}" is sent`
    const facts = factsOf(value)
    const isRead = name in screen || Object.values(screen).includes(value)
    if (value && !isRead && facts.length === 0) return `${name} isn't visible, and "${value}" is sent`
    const [about] = facts.find(([fact, known]) => bare(sent[fact]) !== bare(known)) ?? []
    if (about) return `${name} is sent as "${value}", and ${about} as "${sent[about] ?? ''}"`
  }
  return undefined
}

/** Finds a text that has stayed in the old language. */
export function findOldWords(form: Form) {
  const lists = fieldsOf(form).filter((field) => isSeen(field) && field.getState().options.status !== 'failed')
  const labels = lists.flatMap((field) => field.getItems().map(({ label }) => String(label)))
  const others = languages.filter((one) => one !== strings.getLanguage())
  const old = labels.find((label) => others.some((one) => label.endsWith(`.${one}`)))
  return old && `"${old}" is offered in another language`
}
