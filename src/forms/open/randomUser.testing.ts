import type { Acts, Choose } from '@/core/values/random.testing'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { createForm } from './createForm'
import type { Form, FormField } from './createForm'
import { answerTo, factsOf } from './randomPage.testing'
import type { Page } from './randomPage.testing'
import { offline, pageOf } from './samples.testing'
import type { FieldOptions, FormRequest } from '../page/types'

type Words = Readonly<Record<string, string>>

const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '')
const wordsOf = (entries: readonly (readonly [string, unknown])[]): Words =>
  Object.fromEntries(entries.map(([name, value]) => [name, textOf(value)]))

const fieldsOf = ({ groups }: Form) => groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
const isSeen = ({ input_type, getState }: FormField) => input_type !== 'hidden' && getState().isShown

/** Two people's numbers, and how they are written. */
const subscribers = ['878123456', '250000002']
const spellings = ['', '9', '09', '959', '+959']

/** What stands before the value, and is sent with it. */
const prefixOf = ({ prefixConfig = {} }: FieldOptions) => (prefixConfig.bindInRequest ? (prefixConfig.key ?? '') : '')

/** What a field shows, by the names under which the bank gets it. */
function shownIn({ input_type, getState }: FormField): readonly (readonly [string, unknown])[] {
  const { options } = getState()
  const { name = '', updatedValue, selectedValue, shownValue, from } = options
  const key = name.replace(/_#.*/, '')
  if (input_type === 'label') return [[key, shownValue]]
  if (input_type === 'text') return [[key, textOf(updatedValue) && prefixOf(options) + textOf(updatedValue)]]
  if (input_type === 'wallet-widget') return [[from?.name ?? '', from?.selectedValue?.value]]
  const names = input_type === 'listView' ? [key, `${key}Value`] : [key]
  return [...names.map((one) => [one, updatedValue] as const), [`${key}Label`, selectedValue?.label]]
}
const readScreen = (form: Form) => wordsOf(fieldsOf(form).filter(isSeen).flatMap(shownIn))

/** What somebody who has read the screen would say of the request. What has no place there is the page's own. */
function compare(request: FormRequest, screen: Words) {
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

/** What has changed on the screen by what the user did, the user has seen. */
function follow(read: Words, before: Words, after: Words): Words {
  const names = Object.keys({ ...before, ...after }).filter((name) => before[name] !== after[name])
  const others = Object.entries(read).filter(([name]) => !names.includes(name))
  return Object.fromEntries([...others, ...Object.entries(after).filter(([name]) => names.includes(name))])
}

/**
 * Opens the page, has all that is chosen happen there, and tells the first fault. Where a page that asks for a
 * confirmation follows, the user reads there what an answer has changed since "Next" was pressed.
 */
export async function play(page: Page, isConfirmed: boolean, choose: Choose): Promise<string | undefined> {
  let fault: string | undefined
  const calls: (ApiCallOptions & { resolve: (answer: ApiResponse) => void })[] = []
  /** What the user has read, while "Next" is under way. */
  let read: Words | undefined
  /** What is wrong with the field that the user was in last. */
  let findLoss = (): string | undefined => undefined

  /** What was typed last as somebody's number. */
  const numbers = new Map<FormField, string>()
  /** A number that lacks a digit is another one. */
  function findCut({ mobile }: FormRequest) {
    const [field, typed = ''] = [...numbers].find(([one]) => isSeen(one)) ?? []
    const rest = subscribers.find((one) => typed.endsWith(one))
    if (!field || !mobile || !rest) return undefined
    const right = [...spellings.map((start) => start + rest), prefixOf(field.getState().options) + typed]
    return right.includes(textOf(mobile)) ? undefined : `"${typed}" was typed, and "${textOf(mobile)}" is sent`
  }

  const form = createForm(pageOf(page), {
    callAPI: (call) => new Promise((resolve) => calls.push({ ...call, resolve })),
    onSubmit({ request }) {
      fault ??= compare(request, (!isConfirmed && read) || readScreen(form)) ?? findCut(request)
    },
  })
  form.open()

  function press() {
    read = readScreen(form)
    void form.submit().then(() => (read = undefined))
  }
  function hear(place: number, isLost: boolean) {
    const [call] = calls.splice(place, 1)
    call?.resolve((isLost ? offline : answerTo(call)) as ApiResponse)
  }
  /** Until a button or an answer changes it, there stands what the user has just put there. */
  function does(field: FormField, given: () => unknown, shown: () => unknown, work: () => void) {
    return () => {
      const before = readScreen(form)
      work()
      read &&= follow(read, before, readScreen(form))
      findLoss = () =>
        [given(), undefined, ''].includes(shown()) || !isSeen(field)
          ? undefined
          : `"${textOf(given())}" was put into ${field.getState().options.name}, and "${textOf(shown())}" stands there`
    }
  }
  function typing(field: FormField): Acts {
    const { label, name = '' } = field.getState().options
    const shown = () => textOf(field.getState().options.updatedValue)
    const isNumber = name.startsWith('mobile')
    const texts = isNumber ? spellings.flatMap((start) => subscribers.map((rest) => start + rest)) : ['100', '200']
    return new Map(
      [...texts, '']
        .filter((text) => text !== shown())
        .map((text) => [
          `type "${text}" into "${label}"`,
          does(field, isNumber ? shown : () => text, shown, () => {
            field.enter()
            field.set('')
            for (const key of text.split('')) field.set(shown() + key)
            if (isNumber) numbers.set(field, text)
          }),
        ]),
    )
  }
  function choosing(field: FormField): Acts {
    const side = field.input_type === 'wallet-widget' ? 'from' : undefined
    const list = () => (side ? field.getState().options.from : field.getState().options)
    return new Map(
      field.getItems(side).map((item, place) => [
        `choose ${place + 1} in "${field.getState().options.label}"`,
        does(
          field,
          () => item.label,
          () => list()?.selectedValue?.label,
          () => field.choose(item, side),
        ),
      ]),
    )
  }
  const actsIn = (field: FormField): Acts => (field.input_type === 'text' ? typing(field) : choosing(field))
  const ofTheBank = (): Acts =>
    new Map(
      calls.flatMap((_, place) => [
        [`hear answer ${place + 1}`, () => hear(place, false)],
        [`lose answer ${place + 1}`, () => hear(place, true)],
      ]),
    )
  const settle = () => new Promise((done) => setImmediate(done))

  while (!fault) {
    const possible = [...fieldsOf(form).filter(isSeen).map(actsIn), ofTheBank(), new Map([['press "Next"', press]])]
    const act = choose(possible.filter(({ size }) => size > 0))
    if (!act) break
    act()
    await settle()
    fault ??= findLoss()
  }
  // In the end all is answered, and sent.
  for (let presses = 0; presses < 3 && !fault; presses++) {
    press()
    await settle()
    while (calls.length > 0) {
      hear(0, false)
      await settle()
    }
  }
  return fault
}
