import type { Acts, Choose } from '@/core/values/random.testing'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { strings } from '@/localisation/strings'
import { createForm } from './createForm'
import type { FormField } from './createForm'
import { answerTo } from './randomPage.testing'
import type { Page } from './randomPage.testing'
import { compare, fieldsOf, isSeen, prefixOf, readOn, readScreen, textOf } from './randomScreen.testing'
import type { Words } from './randomScreen.testing'
import { offline, pageOf } from './samples.testing'
import type { FormRequest, FormSubmitPayload } from '../page/types'

/** Two people's numbers, and how they are written. */
const subscribers = ['878123456', '250000002']
const spellings = ['', '9', '09', '959', '+959']

const languages = ['en', 'mm']

type Circumstances = Readonly<{
  /** A page follows that shows all once more, and asks for a confirmation. */
  isPreliminary?: boolean
  /** Looks at what becomes of the request, in place of the request itself. */
  judge?: (payload: FormSubmitPayload, screen: Words) => string | undefined
}>

/**
 * Opens the page, has all that is chosen happen there, and tells the first fault. Where all is shown once more, the user
 * reads there what an answer has changed since "Next" was pressed.
 */
export async function play(page: Page, { isPreliminary, judge }: Circumstances, choose: Choose) {
  let fault: string | undefined
  const calls: (ApiCallOptions & { resolve: (answer: ApiResponse) => void })[] = []
  /** What the user has read, while "Next" is under way. */
  let read: Words | undefined
  /** What is wrong with the field that the user was in last. */
  let findLoss = (): string | undefined => undefined

  /** Whoever presses a button or an item on a phone stays in the text where they were. */
  let inside: FormField | undefined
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
    onSubmit(payload) {
      const { request } = payload
      const screen = (!isPreliminary && read) || readScreen(form)
      fault ??= judge ? judge(payload, screen) : (compare(request, screen) ?? findCut(request))
    },
  })
  form.open()

  let presses = 0
  function press() {
    read = readScreen(form)
    presses += 1
    void form.submit().then(() => {
      presses -= 1
      if (presses === 0) read = undefined
    })
  }
  function leave() {
    inside?.leave()
    inside = undefined
  }
  /** What the user does themselves, they see. */
  function see(work: () => void) {
    const before = readScreen(form)
    work()
    read &&= readOn(read, before, readScreen(form))
  }
  function speak() {
    strings.use(
      languages.find((one) => one !== strings.getLanguage())!,
      {},
    )
    form.replace(pageOf(page))
  }
  /** What the bank has said in the language before. */
  function findOldWords() {
    const lists = fieldsOf(form).filter((field) => isSeen(field) && field.getState().options.status !== 'failed')
    const labels = lists.flatMap((field) => field.getItems().map(({ label }) => String(label)))
    const old = labels.find((label) =>
      languages.some((one) => one !== strings.getLanguage() && label.endsWith(`.${one}`)),
    )
    return old && `"${old}" is offered in another language`
  }
  function hear(place: number, isLost: boolean) {
    const [call] = calls.splice(place, 1)
    call?.resolve((isLost ? offline : answerTo(call)) as ApiResponse)
  }
  /** Until the user does something else, there stands what they have just put there, or nothing. */
  function put(field: FormField, given: () => string, shown: () => string, work: () => void) {
    return () => {
      see(work)
      findLoss = () =>
        [given(), ''].includes(shown()) || !isSeen(field)
          ? undefined
          : `"${given()}" was put into ${field.getState().options.name}, and "${shown()}" stands there`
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
          put(field, isNumber ? shown : () => text, shown, () => {
            if (inside !== field) leave()
            inside = field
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
        put(
          field,
          () => textOf(item.label),
          () => textOf(list()?.selectedValue?.label),
          () => field.choose(item, side),
        ),
      ]),
    )
  }
  function ask(field: FormField) {
    findLoss = () => undefined
    see(() => void field.follow())
  }
  const pressing = (field: FormField): Acts => new Map([['press the link', () => ask(field)]])
  const acts: Readonly<Record<string, (field: FormField) => Acts>> = { text: typing, link: pressing }
  const actsIn = (field: FormField) => (acts[field.input_type] ?? choosing)(field)
  const hearAll = () => calls.slice().forEach(() => hear(0, false))
  const ofTheBank = (): Acts =>
    new Map(
      calls.flatMap((_, place) => [
        [`hear answer ${place + 1}`, () => hear(place, false)],
        [`lose answer ${place + 1}`, () => hear(place, true)],
      ]),
    )
  /** Most answers come soon. */
  const ofTheNetwork = (): Acts => new Map(calls.length > 0 ? [['hear all answers', hearAll]] : [])
  const ofThePage: Acts = new Map([
    ['press "Next"', press],
    ['change the language', () => see(speak)],
    ['leave the text', leave],
  ])
  const settle = () => new Promise((done) => setImmediate(done))

  while (!fault) {
    const possible = [...fieldsOf(form).filter(isSeen).map(actsIn), ofTheBank(), ofTheNetwork(), ofThePage]
    const act = choose(possible.filter(({ size }) => size > 0))
    if (!act) break
    act()
    await settle()
    fault ??= findLoss()
  }
  // In the end all is answered, and sent.
  for (let times = 0; times < 3 && !fault; times++) {
    press()
    await settle()
    while (calls.length > 0) {
      hear(0, false)
      await settle()
    }
  }
  fault ??= findOldWords()
  strings.use('en', {})
  return fault
}
