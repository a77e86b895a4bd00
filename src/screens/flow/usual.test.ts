import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import { currentStep } from '@/banking/flow/flow'
import { readFlow } from '@/banking/flow/layout'
import { goHome, openRoute } from '@/navigation/navigator'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { callAPI } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { createService } from './createService'
import { payload } from './samples.testing'

vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  isFirstScreen: () => false,
  openRoute: vi.fn<typeof openRoute>(),
  goHome: vi.fn<typeof goHome>(),
}))
vi.mock(import('@/network/callAPI'), async (original) => ({
  ...(await original()),
  callAPI: vi.fn<typeof callAPI>(),
}))
beforeAll(() => openStore(() => {}))
beforeEach(() => AppCache.set({ KEY_IsLogin: true }))
afterEach(closeOverlays)

/** Usual services, each with a bank that pays once for each idempotency key: whatever happens, the right amounts are paid. */
type Data = Readonly<Record<string, string>>
type Page = ReturnType<typeof step>

const field = (name: string, options: object = {}, input_type = 'text') => ({
  input_type,
  options: { name, ...options },
})
const pin = field('pin', { type: 'password' })
const otp = field('otp', {}, 'otp')
const goTo = (actionStep: number) => ({ type: '1', actionStep: String(actionStep) })
const runRule = (ruleIndex: number) => ({ type: '4', validateRule: { ruleIndex: String(ruleIndex) } })
const showAnswer = { type: '2', showMessage: { isFromResponse: true } }
const key = { key: 'requestTransactionId', value: 'state.requestTransactionId' }
const reference = { key: 'reference', value: 'data.reference', isFromResponse: true, stepIndex: '1', ruleIndex: '1' }

const rule = (index: number, url: string, sent: Data, OnSuccessAction: object, more: readonly object[] = [key]) => ({
  ruleIndex: String(index),
  preCheck: {
    url,
    method: 'POST',
    request: [...Object.entries(sent).map(([name, value]) => ({ key: name, value })), ...more],
  },
  conditions: [
    { responseParam: 'responseCode', operator: 'eq', conditionValue: '0', OnSuccessAction, OnFailedAction: showAnswer },
  ],
})
const step = (fields: readonly ReturnType<typeof field>[], ...rules: readonly object[]) => ({
  step_data: { page_field_configuration: fields, preCheckValidate: { enabled: rules.length > 0, rules } },
})

const headerPage = (type: '0' | '2') => step([field('header', { type }, 'header')])
/** The last pages of each service. Its end comes first. */
const lastPages = (end: End) => [headerPage(end === 'receipt' ? '2' : '0'), headerPage('0'), headerPage('2')]

/** How a service ends, with the number of the last page. */
const ends = {
  message: () => ({ type: '2', showMessage: { message: 'Paid' } }),
  receipt: goTo,
  'plain page': goTo,
  'result page': () => ({ type: '3', redirection: { redirectScreen: 'SuccessFailureScreen?serviceName=Bus' } }),
} as const
type End = keyof typeof ends

const order = { amount: 'amount', pin: 'pin' }
const services: Readonly<Record<string, (end: (page: number) => object) => readonly Page[]>> = {
  'PIN page, then OTP page': (end) => [
    step([field('amount'), pin], rule(1, 'init', order, goTo(2))),
    step([otp], rule(1, 'confirm', { otp: 'otp' }, end(3), [reference])),
  ],
  'PIN page, then OTP page, linked by the key': (end) => [
    step([field('amount'), pin], rule(1, 'init', order, goTo(2))),
    step([otp], rule(1, 'confirm', { otp: 'otp' }, end(3))),
  ],
  'PIN page, then OTP page after a pending answer': (end) => [
    step([field('amount'), pin], {
      ...rule(1, 'wait', order, goTo(2)),
      conditions: [{ responseParam: 'responseCode', operator: 'eq', conditionValue: '2', OnSuccessAction: goTo(2) }],
    }),
    step([otp], rule(1, 'confirm', { otp: 'otp' }, end(3), [reference])),
  ],
  'PIN and pay on one page': (end) => [step([field('amount'), pin], rule(1, 'pay', order, end(2)))],
  'PIN check, then pay': (end) => [
    step(
      [field('amount'), pin],
      rule(1, 'check', { pin: 'pin' }, runRule(2), []),
      rule(2, 'pay', { amount: 'amount' }, end(2)),
    ),
  ],
  'check, preview, pay': (end) => [
    step([field('amount')], rule(1, 'check', { amount: 'amount' }, goTo(2), [])),
    step([], rule(1, 'fee', { amount: 'request.1.amount' }, goTo(3), [])),
    step([pin], rule(1, 'pay', { amount: 'request.1.amount', pin: 'pin' }, end(4))),
  ],
  'pay, then fetch the voucher': (end) => [
    step([field('amount'), pin], rule(1, 'pay', order, runRule(2)), rule(2, 'voucher', {}, end(2), [reference])),
  ],
  'check, pay, then fetch the voucher': (end) => [
    step([field('amount')], rule(1, 'check', { amount: 'amount' }, goTo(2), [])),
    step(
      [pin],
      rule(1, 'pay', { amount: 'request.1.amount', pin: 'pin' }, runRule(2)),
      rule(2, 'voucher', {}, end(3), [reference]),
    ),
  ],
  'pay, then a page for the voucher': (end) => [
    step([field('amount'), pin], rule(1, 'pay', order, goTo(2))),
    step([], rule(1, 'voucher', {}, end(3), [reference])),
  ],
  'order, note, PIN, linked by the key': (end) => [
    step([field('amount')], rule(1, 'init', { amount: 'amount' }, goTo(2))),
    step([field('note')], rule(1, 'check', { note: 'note' }, goTo(3))),
    step([pin], rule(1, 'confirm', { pin: 'pin' }, end(4))),
  ],
  'order, PIN, OTP, linked by the key': (end) => [
    step([field('amount')], rule(1, 'init', { amount: 'amount' }, goTo(2))),
    step([pin], rule(1, 'sendOtp', { pin: 'pin' }, goTo(3))),
    step([otp], rule(1, 'confirm', { otp: 'otp' }, end(4))),
  ],
  'own account or another one': (end) => [
    step([field('amount')], {
      ...rule(1, 'isOwn', { amount: 'amount' }, goTo(9)),
      conditions: [
        {
          responseParam: 'responseCode',
          operator: 'eq',
          conditionValue: '0',
          OnSuccessAction: goTo(9),
          OnFailedAction: goTo(2),
        },
      ],
    }),
    step([pin], rule(1, 'pay', { amount: 'request.1.amount', pin: 'pin' }, end(3))),
  ],
  'check with the key, PIN': (end) => [
    step([field('amount')], rule(1, 'check', { amount: 'amount' }, goTo(2))),
    step([pin], rule(1, 'pay', { amount: 'request.1.amount', pin: 'pin' }, end(3))),
  ],
  'PIN page, then the order': (end) => [
    step([pin], rule(1, 'login', { pin: 'pin' }, goTo(2), [])),
    step([field('amount')], rule(1, 'check', { amount: 'amount' }, goTo(3), [])),
    step([], rule(1, 'pay', { amount: 'request.2.amount', pin: 'request.1.pin' }, end(4))),
  ],
  'PIN page, a page without calls, then the order': (end) => [
    step([pin], rule(1, 'login', { pin: 'pin' }, goTo(2), [])),
    step([field('payee')]),
    step([field('amount')], rule(1, 'pay', { amount: 'amount', pin: 'request.1.pin' }, end(4))),
  ],
  'payee, then the amount without a PIN': (end) => [
    step([field('payee')], rule(1, 'check', { payee: 'payee' }, goTo(2), [])),
    step([field('amount')], rule(1, 'pay', { amount: 'amount', payee: 'request.1.payee' }, end(3))),
  ],
  'no PIN for small sums': (end) => [
    step([field('amount')], rule(1, 'check', { amount: 'amount' }, goTo(2), [])),
    step([], rule(1, 'pay', { amount: 'request.1.amount' }, end(3))),
  ],
}

type Answer = 'refused' | 'lost' | 'never arrived'
const refusal = { statusCode: 200, responseCode: 1, errCode: '-120008' } as ApiResponse
const lost = { statusCode: 200, responseCode: 2, errCode: '-11000' } as ApiResponse

function open(name: string, end: End, onFailure: object = showAnswer) {
  const pages = JSON.parse(
    JSON.stringify(services[name]!(ends[end])).replaceAll(JSON.stringify(showAnswer), JSON.stringify(onFailure)),
  ) as readonly Page[]
  const layout = readFlow({ stepData: [...pages, ...lastPages(end)] })
  const service = createService(layout, {}, '0 0')
  service.open()
  /** What the bank has done, by key, and the orders that wait for their OTP. */
  const paid = new Map<string, string>()
  const waiting = new Map<string, readonly [key: string, amount: string]>()
  const payments: string[] = []
  const said: string[] = []
  /** The next answers, by URL. */
  const next = new Map<string, Answer[]>()
  let count = 0
  vi.mocked(openRoute).mockImplementation((_, params) => void said.push(`result ${String(params?.status)}`))
  vi.mocked(callAPI).mockImplementation(async ({ url = '', request }) => {
    const { data } = request as { data: Data }
    const how = next.get(url!)?.shift()
    if (how === 'refused') return refusal
    if (how === 'never arrived') return lost
    const accept = (reference = `R${++count}`) =>
      how === 'lost'
        ? lost
        : ({ statusCode: 200, responseCode: url === 'wait' ? 2 : 0, data: { reference } } as ApiResponse)
    const pay = (id: string, amount: string) => {
      if (!paid.has(id)) {
        paid.set(id, `P${++count}`)
        payments.push(amount)
      }
      return accept(paid.get(id))
    }
    const id = data.requestTransactionId ?? ''
    if (url === 'isOwn') return refusal
    if (url === 'pay') return pay(id, data.amount!)
    if (url === 'init' || url === 'wait') {
      const reference = `R${++count}`
      for (const one of [reference, id]) waiting.set(one, [id, data.amount!])
      return accept(reference)
    }
    if (url === 'confirm') {
      const order = waiting.get(data.reference ?? id)
      return order ? pay(...order) : refusal
    }
    return accept()
  })
  async function settle(act: Promise<unknown> | void) {
    let isOver = false
    void Promise.resolve(act).then(() => (isOver = true))
    for (let turns = 0; turns < 3 || !isOver; turns++) {
      await new Promise((done) => setImmediate(done))
      for (const { shows } of overlays.get()) if (shows && 'description' in shows) said.push(String(shows.description))
      closeOverlays()
    }
  }
  const shown = () => currentStep(service.state.get().flow)
  /** Fills in the pages from here on, until the service ends, or a page stays. */
  async function go(amount: string, until = pages.length, note = 'a') {
    for (let before = -1; shown() < until && shown() !== before;) {
      before = shown()
      const typed = [
        ['amount', amount],
        ['payee', '0925'],
        ['note', note],
        ['pin', '1234'],
        ['otp', `${++count}`],
      ].filter(([one]) => pages[before]!.step_data.page_field_configuration.some(({ options }) => options.name === one))
      await settle(service.submit(payload(Object.fromEntries(typed) as Record<string, string>)))
    }
  }
  /** Goes to the first page, by the button of the last one or by Back. */
  async function restart() {
    if (layout.steps[shown()]!.isReceipt) await settle(service.press(goTo(1)))
    while (shown() > 0) service.back()
  }
  async function toAmount() {
    if (shown() === pages.length && end === 'receipt') return restart()
    const hasAmount = (page: unknown) => JSON.stringify(page ?? {}).includes('"name":"amount"')
    while (shown() > 0 && !hasAmount(pages[shown()])) service.back()
  }
  return {
    go,
    restart,
    toAmount,
    next,
    payments,
    said,
    last: pages.length - 1,
    isAtEnd: () => shown() === pages.length,
    hasFailed: () => shown() > pages.length,
    back: service.back,
    begin: () => service.begin(),
  }
}

type User = ReturnType<typeof open>

/** What users do and meet. "payment" stands for the call that pays. */
const acts: Readonly<Record<string, (user: User, value: string) => unknown>> = {
  buy: ({ go }, amount) => go(amount),
  prepare: ({ go, last }, amount) => go(amount, last),
  note: ({ go }, note) => go('500', undefined, note),
  back: ({ back }) => back(),
  correct: ({ toAmount }) => toAmount(),
  restart: ({ restart }) => restart(),
  lose: ({ next }, url) => next.set(url, [...(next.get(url) ?? []), 'lost']),
  drop: ({ next }, url) => next.set(url, ['never arrived']),
  refuse: ({ next }, url) => next.set(url, ['refused']),
}
async function play(user: User, event: string) {
  for (const act of event.split(', ')) {
    const [verb = '', value = ''] = act.split(' ')
    await acts[verb]!(user, value)
  }
}
/** What happens, and the amounts that the bank should pay. */
const events = [
  ['buy 500', '500'],
  ['lose payment, buy 500, buy 500', '500'],
  ['drop payment, buy 500, buy 500', '500'],
  ['lose payment, buy 500, restart, buy 500', '500'],
  ['lose payment, lose payment, buy 500, restart, buy 500, restart, buy 500', '500'],
  ['lose payment, buy 500, restart, buy 700', '500 700'],
  ['lose payment, buy 500, buy 500, restart, buy 500', '500 500'],
  ['lose payment, buy 500, correct, buy 500', '500'],
  ['refuse payment, buy 500, buy 500', '500'],
  ['refuse payment, buy 500, restart, buy 500', '500'],
  ['refuse payment, buy 500, restart, buy 400', '400'],
  ['refuse payment, buy 500, back, note b', '500'],
  ['buy 500, restart, buy 500', '500 500'],
  ['buy 500, restart, buy 700', '500 700'],
  ['buy 500, correct, buy 700', '500 700'],
  ['prepare 500, back, buy 500', '500'],
  ['prepare 500, back, note b', '500'],
  ['refuse voucher, buy 500, restart, buy 500', '500'],
  ['refuse voucher, buy 500, buy 500', '500'],
  ['refuse voucher, buy 500, buy 500, restart, buy 500', '500 500'],
  ['lose voucher, buy 500, restart, buy 500', '500'],
  ['lose voucher, buy 500, buy 500', '500'],
] as const

/**
 * Two things stay as they are. If a bank knows an order only by its key, a correction on a middle page makes it unknown, and
 * it refuses. And whoever goes back from the page after a payment, and types the PIN again, pays again.
 */
const isKnown = (name: string, event: string) =>
  (name.includes('note, PIN') && event.includes('note')) ||
  (name.includes('a page for the voucher') && event.startsWith('prepare'))

const cases = Object.keys(services).flatMap((name) =>
  (Object.keys(ends) as End[]).flatMap((end) =>
    events
      .filter(([event]) => (name.includes('voucher') || !event.includes('voucher')) && !isKnown(name, event))
      .map(([event, expected]) => [name, end, event, expected] as const),
  ),
)
test.each(cases)('%s, with a %s at the end: after "%s", %s is paid', async (name, end, event, expected) => {
  const user = open(name, end)
  await user.begin()
  await play(user, event.replaceAll('payment', /OTP|linked/.test(name) ? 'confirm' : 'pay'))
  expect(user.payments.join(' ')).toBe(expected)
})

const dialog = { type: '6', validateDialog: { message: 'Failed', buttonConfiguration: { enabled: true } } }
const [voucher, preview] = ['pay, then fetch the voucher', 'check, preview, pay']
const noVoucher = 'refuse voucher, buy 500'
test.each([
  ['a payment whose failure a dialog shows', true, dialog, voucher, noVoucher, '500'],
  ['a payment whose failure a result page shows', true, ends['result page'](), voucher, noVoucher, '500'],
  ['a payment whose failure a page shows', true, goTo(2), voucher, noVoucher, '500'],
  [
    'a lost payment whose refusal leads to the start',
    true,
    goTo(1),
    preview,
    'lose pay, buy 500, refuse pay, buy 500',
    '500',
  ],
  ['two refusals', false, dialog, preview, 'refuse pay, buy 500, restart, refuse pay, buy 500', ''],
  [
    'two refusals after a check that names the id',
    false,
    dialog,
    'check with the key, PIN',
    'refuse pay, buy 500, restart, refuse pay, buy 500',
    '',
  ],
  ['an accepted PIN and a refused payment', false, dialog, 'PIN check, then pay', 'refuse pay, buy 500', ''],
  [
    'a PIN that was accepted two pages before, and a refused payment',
    false,
    dialog,
    'PIN page, a page without calls, then the order',
    'refuse pay, buy 500',
    '',
  ],
  [
    'a payment, on whose next page the voucher is refused',
    true,
    dialog,
    'pay, then a page for the voucher',
    noVoucher,
    '500',
  ],
  [
    'an accepted PIN, and an OTP whose refusal leads back to it',
    false,
    goTo(1),
    'PIN page, then OTP page',
    'refuse confirm, buy 500',
    '500',
  ],
  [
    'a pending answer that asks for the OTP, and a refused OTP',
    false,
    dialog,
    'PIN page, then OTP page after a pending answer',
    'refuse confirm, buy 500',
    '',
  ],
  [
    'a lost answer to the PIN, and a refusal that leads on to the OTP',
    false,
    goTo(2),
    'PIN page, then OTP page, linked by the key',
    'lose init, buy 500, refuse init, buy 500',
    '500',
  ],
  [
    'a payment whose voucher is refused on the next page, which leads back',
    true,
    goTo(1),
    'pay, then a page for the voucher',
    noVoucher,
    '500',
  ],
  ['calls before the login', false, dialog, voucher, noVoucher, '500', false],
])(
  'after %s, the user is told to check the passbook: %s',
  async (_, isTold, onFailure, name, event, expected, KEY_IsLogin = true) => {
    AppCache.set({ KEY_IsLogin })
    const user = open(name, 'message', onFailure)
    await user.begin()
    await play(user, event)
    expect(user.payments.join(' ')).toBe(expected)
    expect(user.said.join().includes('Check the passbook')).toBe(isTold)
  },
)

/** SEEDS=20000 tries more users than usual. */
const seeds = Number(process.env.SEEDS ?? 300)

test('whoever tries until an order succeeds, and then places the next one, pays for each of them once', async () => {
  const faults = await findFaults(seeds, (random) => {
    const choices = Array.from({ length: 97 }, () => random.below(60))
    return {
      parts: [random.pick(Object.keys(services))],
      play: async ([name]: readonly string[]) => {
        if (!name) return undefined
        let count = 0
        const pick = <One>(among: readonly One[]) => among[choices[count++ % choices.length]! % among.length]!
        const end = pick(Object.keys(ends) as End[])
        const pageCount = services[name]!(goTo).length
        const user = open(name, end, pick([showAnswer, goTo(pageCount + 2), goTo(pageCount + 3)]))
        await user.begin()
        const wanted: string[] = []
        const acts: string[] = []
        for (let orders = pick([1, 2, 3, 4]); orders > 0; orders--) {
          const amount = pick(['500', '500', '700'])
          wanted.push(amount)
          for (let tries = 0; ; tries++) {
            const answers =
              tries < 4
                ? [0, 1, 2].map(() =>
                    pick<Answer | undefined>(['lost', 'refused', 'never arrived', undefined, undefined, undefined]),
                  )
                : []
            for (const url of ['init', 'check', 'pay', 'confirm', 'voucher'])
              user.next.set(url, answers.length > 0 ? [pick(answers)!] : [])
            acts.push(`${amount} ${answers.join('/')}`)
            user.said.length = 0
            await user.go(amount)
            if (user.isAtEnd() || user.said.some((one) => one === 'Paid' || one === 'result success')) break
            if (tries > 8) return `No end: ${name}, ${end}, ${acts.join('; ')}, ${user.said.join('; ')}`
            const next = user.hasFailed() ? 'restart' : pick(['press', 'press', 'restart', 'back'])
            acts.push(next)
            if (next === 'restart') await user.restart()
            if (next === 'back') user.back()
          }
          if (user.payments.join(' ') !== wanted.join(' '))
            return `Wanted ${wanted.join(' ')}, paid ${user.payments.join(' ')}: ${name}, ${end}: ${acts.join('; ')}`
          await user.restart()
          acts.push('next order')
        }
        return undefined
      },
    }
  })
  expect(faults).toBe('')
})

test('if the bank refuses a payment, and its rule leads to the same page, the user reads why', async () => {
  const user = open('PIN and pay on one page', 'message', goTo(1))
  await user.begin()
  await play(user, 'refuse pay, buy 500')
  expect(user.said).toHaveLength(1)
})
