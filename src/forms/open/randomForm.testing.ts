import type { Acts, Choose } from '@/core/values/random.testing'
import { strings } from '@/localisation/strings'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { recordsChanged } from '@/store/refreshCounters'
import { createForm } from './createForm'
import type { FormField } from './createForm'
import { answerTo } from './randomPage.testing'
import type { Page } from './randomPage.testing'
import { compare, fieldsOf, findOldWords, isSeen, languages, readScreen, textOf } from './randomScreen.testing'
import type { Words } from './randomScreen.testing'
import { createUser } from './randomUser.testing'
import { offline, pageOf } from './samples.testing'
import type { FormSubmitPayload } from '../page/types'

type Circumstances = Readonly<{
  /** The fields that a confirmation shows after "Next", even if an answer has changed them since. */
  confirmed?: readonly string[]
  /** The page pays nothing, so it may be sent with what the bank has filled in since the press. */
  onlyLooksUp?: boolean
  /** The bank refuses all that it is asked in the end. */
  refusesLast?: boolean
  /** Checks what follows from the request, instead of the request itself. */
  judge?: (payload: FormSubmitPayload, screen: Words) => string | undefined
}>

/** What may become of a call: the bank answers, it refuses, or the answer is lost. */
const outcomes = {
  get: answerTo,
  refuse: () => ({ statusCode: 200, responseCode: 1, errCode: '-120029' }),
  lose: () => offline,
} satisfies Record<string, (call: ApiCallOptions) => ApiResponse>
type Outcome = keyof typeof outcomes
const ways = Object.keys(outcomes) as Outcome[]

/** Opens the page, does the chosen actions, and returns the first fault. */
export async function play(page: Page, circumstances: Circumstances, choose: Choose) {
  const { confirmed = [], onlyLooksUp = false, refusesLast = false, judge } = circumstances
  let fault: string | undefined
  let isSent = false
  const calls: (ApiCallOptions & { resolve: (answer: ApiResponse) => void })[] = []
  const user = createUser()
  /** What the user saw at each press of "Next" whose submit is still running. */
  const pressed = new Set<Words>()

  // An amount in dollars is shown converted.
  const isConfirmed = ([name]: readonly [string, unknown]) =>
    confirmed.includes(name === 'dollars' ? 'amount' : name.replace(/(Label|Value)$/, ''))
  const form = createForm(pageOf(page), {
    confirmationLines: ({ request }) =>
      onlyLooksUp
        ? undefined
        : Object.entries(request).flatMap((entry) => (isConfirmed(entry) && textOf(entry[1]) ? entry.join(' ') : [])),
    callAPI: (call) => new Promise((resolve) => calls.push({ ...call, resolve })),
    onSubmit(payload) {
      isSent = true
      const present = readScreen(form)
      const read = Object.fromEntries(Object.entries(present).filter(isConfirmed))
      const screens = [...pressed].map(({ answer = '', ...screen }) =>
        onlyLooksUp ? { ...present, answer } : { ...screen, ...read, answer },
      )
      const faults = screens.map((screen) =>
        judge ? judge(payload, screen) : (compare(payload.request, screen) ?? user.findCut(payload.request)),
      )
      if (faults.every(Boolean)) fault ??= faults.at(-1)
    },
  })
  form.open()

  const buttons = () => fieldsOf(form).filter(({ input_type }) => input_type === 'button')
  /** Presses "Next", or one of the page's own buttons. The value of a single one is always sent. */
  function press(button = buttons().length === 1 ? buttons()[0] : undefined) {
    const answer = textOf(button?.getState().options.defaultValue)
    const screen = { ...readScreen(form), ...(button && { answer }) }
    pressed.add(screen)
    void form.submit({ buttonName: answer }).then(() => pressed.delete(screen))
  }
  function changeLanguage() {
    const next = languages.find((one) => one !== strings.getLanguage())
    if (next) strings.use(next, {})
    form.replace(pageOf(page))
  }
  function comeBack() {
    recordsChanged()
    form.renewLists()
  }
  function answer(position: number, how: Outcome) {
    const [call] = calls.splice(position, 1)
    call?.resolve(outcomes[how](call))
  }
  const answerAll = (how: Outcome) => () => calls.slice().forEach(() => answer(0, how))
  const settle = () => new Promise((done) => setImmediate(done))

  const ofThePage: Acts = new Map([
    ['press "Next"', () => press()],
    ['leave the text', user.leave],
    ['change the language', changeLanguage],
    ['come back from a list of records', comeBack],
  ])
  const ofTheButtons = (): Acts =>
    new Map(buttons().map((button, place) => [`press button ${place + 1}`, () => press(button)]))
  const answers = (): Acts =>
    new Map(
      calls.flatMap((_, position) =>
        ways.map((how) => [`${how} answer ${position + 1}`, () => answer(position, how)] as const),
      ),
    )
  const allAnswers: Acts = new Map(ways.map((how) => [`${how} all answers`, answerAll(how)]))
  while (!fault) {
    const ofTheNetwork = calls.length > 0 ? [answers(), allAnswers] : []
    const possible = [...fieldsOf(form).filter(isSeen).map(user.actsIn), ofThePage, ofTheButtons(), ...ofTheNetwork]
    const act = choose(possible.filter(({ size }) => size > 0))
    if (!act) break
    act()
    await settle()
    fault ??= user.findLoss()
  }

  async function answerRest() {
    await settle()
    while (calls.length > 0) {
      answer(0, refusesLast ? 'refuse' : 'get')
      await settle()
    }
  }
  // In the end, all calls are answered, and the page is sent, unless a text is wrong or a wallet isn't chosen.
  await answerRest()
  isSent = false
  const most = onlyLooksUp ? 1 : 3
  for (let presses = 0; presses < most && !fault; presses++) {
    press()
    await answerRest()
  }
  const isWrong = ({ input_type, getError }: FormField) => /^text|^wallet/.test(input_type) && getError() !== undefined
  if (!isSent && !fieldsOf(form).some(isWrong)) fault ??= "The page can't be sent"
  fault ??= findOldWords(form)
  strings.use('en', {})
  return fault
}
