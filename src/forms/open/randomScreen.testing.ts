import type { Form, FormField } from './createForm'
import { factsOf } from './randomPage.testing'
import type { FieldOptions, FormRequest } from '../page/types'

/** What stands on a page, or in a request, by the names of the request. */
export type Words = Readonly<Record<string, string>>

/** "June.en" and "June.mm" say the same in two languages. */
export const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number'
    ? String(value)
        .trim()
        .replace(/\.(en|mm)$/, '')
    : ''
const wordsOf = (entries: readonly (readonly [string, unknown])[]): Words =>
  Object.fromEntries(entries.map(([name, value]) => [name, textOf(value)]))

export const fieldsOf = ({ groups }: Form) => groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
export const isSeen = ({ input_type, getState }: FormField) => input_type !== 'hidden' && getState().isShown

/** What stands before a value, and is sent with it. */
export const prefixOf = ({ prefixConfig = {} }: FieldOptions) =>
  prefixConfig.bindInRequest ? (prefixConfig.key ?? '') : ''

function readField({ input_type, getState }: FormField): readonly (readonly [string, unknown])[] {
  const { options } = getState()
  const { name = '', updatedValue, selectedValue, shownValue, from } = options
  const key = name.replace(/_#.*/, '')
  if (input_type === 'link') return []
  if (input_type === 'label') return [[key, shownValue]]
  if (input_type === 'text') return [[key, textOf(updatedValue) && prefixOf(options) + textOf(updatedValue)]]
  if (input_type === 'wallet-widget') return [[from?.name ?? '', from?.selectedValue?.value]]
  const names = input_type === 'listView' ? [key, `${key}Value`] : [key]
  return [...names.map((one) => [one, updatedValue] as const), [`${key}Label`, selectedValue?.label]]
}
export const readScreen = (form: Form) => wordsOf(fieldsOf(form).filter(isSeen).flatMap(readField))

/** Somebody reads on while the page is being sent: what has changed by their own doing, they have seen. */
export function readOn(read: Words, before: Words, after: Words): Words {
  const isNews = ([name]: readonly [string, string]) => before[name] !== after[name]
  const names = Object.keys(after)
  const others = Object.entries(read).filter((entry) => !isNews(entry) && names.includes(entry[0]))
  return Object.fromEntries([...others, ...Object.entries(after).filter(isNews)])
}

/** What somebody who has read the screen would say of the request. What has no place there is the page's own. */
export function compare(request: FormRequest, screen: Words) {
  const { page_id: _, ...sent } = wordsOf(Object.entries(request))
  for (const [name, value] of Object.entries({ ...sent, ...screen })) {
    const said = sent[name] ?? ''
    if (said !== value) return `${name} says "${value}", and "${said}" is sent`
    const facts = factsOf(value)
    if (value && !(name in screen) && facts.length === 0) return `${name} isn't in sight, and "${value}" is sent`
    const [about] = facts.find(([fact, known]) => (sent[fact] ?? '') !== known) ?? []
    if (about) return `${name} is sent as "${value}", and ${about} as "${sent[about] ?? ''}"`
  }
  return undefined
}
