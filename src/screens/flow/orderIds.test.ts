import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { readFlow } from '@/banking/flow/layout'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { callAPI } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { openStore } from '@/store/openStore'
import { createService } from './createService'
import { payload } from './samples.testing'

vi.mock(import('@/network/callAPI'), async (original) => ({
  ...(await original()),
  callAPI: vi.fn<typeof callAPI>(),
}))

type Data = Readonly<Record<string, unknown>>

const acceptance = { statusCode: 200, responseCode: 0 } as ApiResponse
const lost = { statusCode: 200, responseCode: 2, errCode: '-11000' } as ApiResponse
const pending = { statusCode: 200, responseCode: 2 } as ApiResponse

/** The calls that the bank has got, and its next answers, by URL. Without one, it accepts the call. */
let calls: Data[] = []
let answers: Record<string, ApiResponse[] | undefined> = {}
beforeAll(() => openStore(() => {}))
beforeEach(() => {
  calls = []
  answers = {}
  vi.mocked(callAPI).mockImplementation(async ({ url, request }) => {
    const { data } = request as { data: Data }
    calls.push({ ...data, url })
    return answers[url ?? '']?.shift() ?? acceptance
  })
})
afterEach(closeOverlays)

const field = (name: string, options: object = {}) => ({ input_type: 'text', options: { name, ...options } })
const pin = field('pin', { type: 'password' })

/** A step that sends these values to the bank, and leads to the step with this number. */
function step(fields: readonly object[], url: string, values: Data, actionStep: number) {
  const request = Object.entries(values).map(([key, value]) => ({ key, value }))
  const OnSuccessAction = { type: '1', actionStep: String(actionStep) }
  const isAccepted = { responseParam: 'responseCode', operator: 'eq', conditionValue: '0' }
  const conditions = [{ ...isAccepted, OnSuccessAction, OnFailedAction: undefined as object | undefined }]
  const rules = [{ ruleIndex: '1', preCheck: { url, method: 'POST', request }, conditions }]
  return { step_data: { page_field_configuration: fields, preCheckValidate: { enabled: true, rules } } }
}

/** A page without calls, whose only rule ends with this action. */
function byRule(OnSuccessAction: object) {
  const always = { type: '3', responseParam: 'activeStep', operator: 'ne', conditionValue: '' }
  const rules = [
    { ruleIndex: '1', preCondition: { ...always, enabled: true, isContinueToRule: false, OnSuccessAction } },
  ]
  return { step_data: { page_field_configuration: [], preCheckValidate: { enabled: true, rules } } }
}

const asks = (name: string) => ({ step_data: { page_field_configuration: [field(name)] } })
/** A page without calls, whose button leads to the next one. */
const preview = { step_data: { page_field_configuration: [{ input_type: 'button', options: { name: 'next' } }] } }

const id = 'state.requestTransactionId'

async function open(stepData: readonly object[], savedData: Data = {}, firstAnswer?: ApiResponse) {
  const goTo = (actionStep: string) => ({ type: '1', actionStep })
  const isOpen = { responseParam: 'responseCode', operator: 'eq', conditionValue: '0', OnFailedAction: goTo('1') }
  const onLoadAPICall = { enabled: true, config: { url: 'openLoan', conditions: [isOpen] } }
  const service = createService(readFlow({ stepData, onLoadAPICall }), { savedData }, '0 0')
  service.open()
  await service.begin(firstAnswer)
  /** Waits for an act of the user, who closes each message. */
  async function settle(act: Promise<unknown> | void) {
    let isOver = false
    void Promise.resolve(act).then(() => (isOver = true))
    while (!isOver || overlays.get().length > 0) {
      closeOverlays()
      await new Promise((done) => setImmediate(done))
    }
  }
  return {
    back: service.back,
    currentId: () => service.pathContext().state.requestTransactionId,
    submit: (request: Data) => settle(service.submit(payload({ ...request } as Record<string, string>))),
    press: (actionStep: number) => settle(service.press({ type: '1', actionStep: String(actionStep) })),
    choose: (step: number) => settle(service.changeStep(step)),
    payments: () => calls.filter(({ url }) => url === 'pay'),
  }
}

test('a payment whose answer was lost after its OTP keeps its id, also if the bank accepts the PIN once more and the user starts again', async () => {
  const { submit, press, back, payments } = await open([
    step([field('amount'), pin], 'sendOtp', { id, amount: 'amount', pin: 'pin' }, 2),
    step([{ input_type: 'otp', options: { name: 'otp' } }], 'pay', { id, amount: 'request.1.amount', otp: 'otp' }, 3),
    {},
  ])
  answers = { pay: [lost] }
  await submit({ amount: '5000', pin: '1234' })
  await submit({ otp: '111111' })
  back()
  await submit({ amount: '5000', pin: '1234' })
  await press(1)
  await submit({ amount: '5000', pin: '1234' })
  await submit({ otp: '222222' })
  const [first, second, ...others] = payments()
  expect(others).toEqual([])
  expect(first?.id).toBeTruthy()
  expect(second?.id).toBe(first?.id)
})

test('after a lost answer, the payment sends the wallet that the user has chosen on another page since', async () => {
  const { submit, press, payments } = await open([
    step([field('amount'), pin], 'pay', { id, amount: 'amount', pin: 'pin', wallet: 'request.2.wallet' }, 3),
    step([field('wallet')], 'chooseWallet', { wallet: 'wallet' }, 1),
    {},
  ])
  answers = { pay: [lost] }
  await submit({ amount: '5000', pin: '1234' })
  await press(2)
  await submit({ wallet: 'savings' })
  await submit({ amount: '5000', pin: '1234' })
  expect(payments()).toMatchObject([{}, { amount: '5000', wallet: 'savings' }])
})

test.each([
  ['a meal less', [2, { meal: 'rice' }], [3, {}]],
  ['a meal more', [3, {}], [2, { meal: 'rice' }]],
] as const)(
  'after a lost answer, an order on another paying page, with %s, has its own id',
  async (_, [firstPage, first], [secondPage, second]) => {
    const { submit, press, back, payments } = await open([
      step([field('seats')], 'check', { seats: 'seats' }, 1),
      step([field('meal'), pin], 'pay', { id, seats: 'request.1.seats', meal: 'meal', pin: 'pin' }, 4),
      step([pin], 'pay', { id, seats: 'request.1.seats', pin: 'pin' }, 4),
      {},
    ])
    answers = { pay: [lost] }
    await submit({ seats: '3' })
    await press(firstPage)
    await submit({ ...first, pin: '1234' })
    back()
    await press(secondPage)
    await submit({ ...second, pin: '1234' })
    expect(payments()).toMatchObject([first, second])
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
  },
)

test('the status of an earlier payment is asked for by its own id, wherever that comes from', async () => {
  const paths = ['previousData.requestTransactionId', 'request.1.requestTransactionId']
  const earlier = field('requestTransactionId', { responseBindFrom: 'previousData.requestTransactionId' })
  const steps = [step([earlier], 'pay', { first: paths[0], second: paths[1] }, 2), {}]
  const { submit, payments } = await open(steps, { requestTransactionId: 'EARLIER' })
  await submit({ requestTransactionId: 'EARLIER' })
  expect(payments()).toMatchObject([{ first: 'EARLIER', second: 'EARLIER' }])
})

const creating = step([field('amount')], 'create', { id }, 2)
test.each([
  ['first page', asks('amount')],
  ["bank's answer", creating],
])(
  'a page that pays again sends another id, also in a hidden field that takes it from the %s',
  async (_, firstPage) => {
    const { submit, back, currentId, payments } = await open([firstPage, step([pin], 'pay', { id: 'once' }, 3), {}])
    await submit({ amount: '5000' })
    const once = currentId()
    for (const _ of [1, 2]) {
      await submit({ pin: '1234', once })
      back()
    }
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
  },
)

test.each([
  ['', acceptance],
  [' that is pending', pending],
])(
  'a page that asks for the status of a payment%s, and shows it in a message, names its id each time',
  async (_, answer) => {
    const creating = step([field('amount')], 'create', { id }, 2)
    Object.assign(creating.step_data.preCheckValidate.rules[0]!.conditions[0]!, { operator: 'ne', conditionValue: '1' })
    answers = { create: [answer] }
    const status = step([], 'pay', { id }, 3)
    const [rule] = status.step_data.preCheckValidate.rules
    const showAnswer = {
      ...rule!.conditions[0]!,
      OnSuccessAction: { type: '2', showMessage: { isFromResponse: true } },
    }
    status.step_data.preCheckValidate.rules = [{ ...rule!, conditions: [showAnswer] }] as never
    const { submit, payments } = await open([creating, status])
    await submit({ amount: '5000' })
    for (const _ of [1, 2]) await submit({})
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
  },
)

test('a payment whose answer was lost keeps its id, also if its page looks like a receipt', async () => {
  const { submit, press, payments } = await open([
    step([field('amount')], 'check', { id, amount: 'amount' }, 2),
    step([{ input_type: 'header', options: { type: '2' } }, pin], 'pay', { id, pin: 'pin' }, 3),
    {},
  ])
  answers = { pay: [lost] }
  for (const _ of [1, 2]) {
    await submit({ amount: '5000' })
    await submit({ pin: '1234' })
    await press(1)
  }
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

test.each([
  ['a page of its own', 0],
  ['the page after a check that names the id', 1],
])('a payment on %s that looks like a receipt, and stays, has another id each time', async (_, checks) => {
  const check = step([field('amount')], 'check', { id }, 2)
  const { submit, payments } = await open([
    ...[check].slice(0, checks),
    step([{ input_type: 'header', options: { type: '2' } }, pin], 'pay', { id, pin: 'pin' }, checks + 1),
  ])
  if (checks) await submit({ amount: '5000' })
  for (const _ of [1, 2, 3]) await submit({ pin: '1234' })
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(3)
})

const refusal = { statusCode: 200, responseCode: 1, errCode: '-120029' } as ApiResponse

test('two equal orders have ids of their own, also if the bank has refused the call at the opening', async () => {
  const receipt = step([{ input_type: 'header', options: { type: '2' } }], 'next', {}, 1)
  const payment = step([pin], 'pay', { id, amount: 'request.1.amount', pin: 'pin' }, 3)
  const { submit, payments } = await open([asks('amount'), payment, receipt], {}, refusal)
  for (const request of [{ amount: '5000' }, { pin: '1234' }, {}, { amount: '5000' }, { pin: '1234' }])
    await submit(request)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
})

test('the same, if the bank finds no such payee, so that the user types the name', async () => {
  const lookup = step([field('payee')], 'find', { payee: 'payee' }, 3)
  lookup.step_data.preCheckValidate.rules[0]!.conditions[0]!.OnFailedAction = { type: '1', actionStep: '2' }
  const payment = step([pin], 'pay', { id, payee: 'request.1.payee', pin: 'pin' }, 4)
  const { submit, back, payments } = await open([lookup, asks('name'), payment, {}, step([], 'rate', {}, 1)])
  answers = { find: [refusal, refusal] }
  for (const _ of [1, 2]) {
    for (const request of [{ payee: '0911' }, { name: 'Aye' }, { pin: '1234' }]) await submit(request)
    for (const __ of [1, 2, 3]) back()
  }
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
})

const order = { amount: '5000', pin: '1234' }
const header = [{ input_type: 'header', options: { type: '2' } }]
const receipts = [
  ['', { step_data: { page_field_configuration: header } }],
  [', which has a call', step(header, 'next', {}, 1)],
] as const
function paying() {
  const payment = step([field('amount'), pin], 'pay', { id, amount: 'amount', pin: 'pin' }, 2)
  payment.step_data.preCheckValidate.rules[0]!.conditions[0]!.OnFailedAction = { type: '1', actionStep: '2' }
  return payment
}

test.each(receipts)(
  'a payment whose answer was lost keeps its id, also if the bank refuses the second try and shows a receipt%s',
  async (_, receipt) => {
    const { submit, press, payments } = await open([paying(), receipt])
    answers = { pay: [lost, refusal] }
    await submit(order)
    await submit(order)
    await press(1)
    await submit(order)
    expect(payments()).toHaveLength(3)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
  },
)

test.each(receipts)(
  'a payment keeps its id if the bank refuses its voucher and shows a receipt%s',
  async (_, receipt) => {
    const payment = paying()
    const [pay] = payment.step_data.preCheckValidate.rules
    const voucher = { ...pay!, ruleIndex: '2', preCheck: { ...pay!.preCheck, url: 'voucher' } }
    const next = { type: '4', validateRule: { ruleIndex: '2' } }
    const first = { ...pay!, conditions: [{ ...pay!.conditions[0]!, OnSuccessAction: next }] }
    payment.step_data.preCheckValidate.rules = [first, voucher] as never
    const { submit, press, payments } = await open([payment, receipt])
    answers = { voucher: [refusal] }
    await submit(order)
    await press(1)
    await submit(order)
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
  },
)

test('a payment whose answer was lost keeps its id, also if the user then corrects the order from a preview', async () => {
  const { submit, press, back, payments } = await open([
    step([field('amount')], 'check', { id, amount: 'amount' }, 2),
    asks('preview'),
    step([], 'pay', { id, amount: 'request.1.amount' }, 4),
    receipts[0][1],
  ])
  answers = { pay: [lost] }
  for (const request of [{ amount: '5000' }, {}, {}]) await submit(request)
  back()
  back()
  await submit({ amount: '5000' })
  await press(1)
  for (const request of [{ amount: '5000' }, {}, {}]) await submit(request)
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

const rates = step([], 'rate', {}, 1)
const lookupPage = (actionStep: string) => {
  const lookup = step([field('payee')], 'find', { payee: 'payee' }, 4)
  lookup.step_data.preCheckValidate.rules[0]!.conditions[0]!.OnFailedAction = { type: '1', actionStep }
  return lookup
}
test.each([
  ['a page without a call', asks('name')],
  ['a page with a call', step([field('name')], 'name', { name: 'name' }, 4)],
])(
  'two equal orders: accepted check, then a refused lookup leads to %s; other pages follow the receipt',
  async (_, page) => {
    const payment = step([pin], 'pay', { id, payee: 'request.2.payee', pin: 'pin' }, 5)
    const { submit, press, payments } = await open([
      step([field('amount')], 'check', { amount: 'amount' }, 2),
      lookupPage('3'),
      page,
      payment,
      { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } },
      rates,
    ])
    answers = { find: [refusal, refusal] }
    for (const _ of [1, 2]) {
      for (const request of [{ amount: '5' }, { payee: '0911' }, { name: 'Aye' }, { pin: '1234' }])
        await submit(request)
      await press(1)
    }
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
  },
)

test("a payment keeps its id if the bank accepts it, but its rule leads to a step that doesn't exist", async () => {
  const { submit, payments } = await open([
    step([field('amount'), pin], 'pay', { id, amount: 'amount', pin: 'pin' }, 9),
  ])
  await submit(order)
  await submit(order)
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

test.each([
  ['a receipt', [{ step_data: { page_field_configuration: header } }]],
  ['a plain page with others behind it', [{}, rates]],
])(
  'if the wallet is refused, and the user pays by card, the next equal order after %s has its own id',
  async (_, end) => {
    const { submit, press, back, payments } = await open([
      step([field('amount')], 'check', { id, amount: 'amount' }, 2),
      asks('way'),
      step([pin], 'payByWallet', { id, pin: 'pin' }, 5),
      step([pin], 'pay', { id, pin: 'pin' }, 5),
      ...end,
    ])
    answers = { payByWallet: [refusal] }
    await submit({ amount: '5000' })
    await submit({ way: 'wallet' })
    await submit({ pin: '1234' })
    back()
    for (const _ of [1, 2]) {
      await press(4)
      await submit({ pin: '1234' })
      await press(1)
      await submit({ amount: '5000' })
    }
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
  },
)

test.each([
  ['a button of a receipt', 'press', header],
  ['a button of a plain page', 'press', []],
  ['a choice on a plain page', 'choose', []],
] as const)(
  'by %s, another payment to the same payee has its own id, also if other pages with calls follow',
  async (_, way, end) => {
    const { submit, payments, ...service } = await open([
      step([field('payee')], 'check', { id, payee: 'payee' }, 2),
      step([field('amount'), pin], 'pay', { id, amount: 'amount', pin: 'pin' }, 3),
      { step_data: { page_field_configuration: end } },
      rates,
    ])
    await submit({ payee: '0911' })
    for (const _ of [1, 2]) {
      await submit(order)
      await service[way](2)
    }
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
  },
)

test.each(['press', 'choose'] as const)(
  'another payment has its own id, also if the PIN has its page behind the last one (%s)',
  async (way) => {
    const { submit, payments, ...service } = await open([
      step([field('payee')], 'check', { id, payee: 'payee' }, 3),
      {},
      step([pin], 'pay', { id, payee: 'request.1.payee', pin: 'pin' }, 2),
    ])
    await submit({ payee: '0911' })
    for (const _ of [1, 2]) {
      await submit({ pin: '1234' })
      await service[way](3)
    }
    expect(payments()).toHaveLength(2)
    expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
  },
)

test.each([
  ['press', 'a page without calls', asks('note')],
  ['choose', 'a page without calls', asks('note')],
  ['choose', 'a page with a check', step([field('note')], 'check', { id, note: 'note' }, 3)],
] as const)('before the PIN, an order keeps its id if the user leaves a preview (%s) for %s', async (way, _, page) => {
  const { submit, ...service } = await open([
    step([field('amount')], 'order', { id, amount: 'amount' }, 2),
    page,
    asks('preview'),
    step([pin], 'pay', { id, note: 'request.2.note', pin: 'pin' }, 5),
    receipts[0][1],
  ])
  await submit({ amount: '5000' })
  await submit({ note: 'a' })
  await service[way](2)
  for (const request of [{ note: 'a' }, {}, { pin: '1234' }]) await submit(request)
  expect(calls.at(-1)).toMatchObject({ url: 'pay' })
  expect(new Set(calls.map((sent) => sent.id)).size).toBe(1)
})

test('a payment whose answer was lost keeps its id, also if the page before it is the last one in the list', async () => {
  const { submit, back, payments } = await open([
    step([field('amount')], 'check', { amount: 'amount' }, 4),
    step([pin], 'pay', { id, amount: 'request.1.amount', pin: 'pin' }, 3),
    receipts[0][1],
    byRule({ type: '1', actionStep: '2' }),
  ])
  answers = { pay: [lost] }
  for (const request of [{ amount: '5000' }, {}, { pin: '1234' }]) await submit(request)
  for (const _ of [1, 2]) back()
  await submit({ amount: '5000' })
  back()
  for (const request of [{ amount: '5000' }, {}, { pin: '1234' }]) await submit(request)
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

test.each([
  ['the last page', [pin], []],
  ['a page with others behind it', [pin], [rates]],
  ['a page with another PIN behind it', [pin], [step([pin], 'payByCard', { id }, 3)]],
  ['the last page, without a PIN before it,', [], []],
])('"Send again" as a button in the form of %s begins another order', async (_, proof, behind) => {
  const isAgain = { type: '2', responseParam: 'next', operator: 'eq', conditionValue: 'again' }
  const OnSuccessAction = { type: '1', actionStep: '2' }
  const rules = [
    { ruleIndex: '1', preCondition: { ...isAgain, enabled: true, isContinueToRule: false, OnSuccessAction } },
  ]
  const { submit, payments } = await open([
    step([field('payee')], 'check', { id, payee: 'payee' }, 2),
    step([field('amount'), ...proof], 'pay', { id, amount: 'amount' }, 3),
    { step_data: { page_field_configuration: [field('next')], preCheckValidate: { enabled: true, rules } } },
    ...behind,
  ])
  await submit({ payee: '0911' })
  for (const _ of [1, 2]) {
    await submit(order)
    await submit({ next: 'again' })
  }
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
})

test('whoever goes back from a page without calls, and sends the PIN again, repeats the same order', async () => {
  const { submit, back, payments } = await open([
    step([field('payee')], 'check', { id, payee: 'payee' }, 2),
    step([pin], 'pay', { id, payee: 'request.1.payee', pin: 'pin' }, 3),
    { step_data: { page_field_configuration: [field('mail')] } },
    rates,
  ])
  await submit({ payee: '0911' })
  await submit({ pin: '1234' })
  back()
  await submit({ pin: '1234' })
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

const goHome = { type: '3', redirection: { redirectScreen: 'DashboardScreen' } }
test.each([
  ['a plain page', {}],
  ['a page whose button leads home', byRule(goHome)],
])('from %s, the page that has paid sends another id if the user goes back to it and pays again', async (_, end) => {
  const { submit, back, payments } = await open([
    step([field('seats')], 'check', { id, seats: 'seats' }, 2),
    step([field('meal')], 'pay', { id, meal: 'meal' }, 3),
    end,
  ])
  await submit({ seats: '3' })
  await submit({ meal: 'rice' })
  back()
  await submit({ meal: 'rice' })
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
})

test('an order that is pending until its PIN keeps its id, also after a wrong PIN and a look at the page between', async () => {
  const order = step([field('amount')], 'order', { id, amount: 'amount' }, 2)
  Object.assign(order.step_data.preCheckValidate.rules[0]!.conditions[0]!, { operator: 'ne', conditionValue: '1' })
  const { submit, back } = await open([order, preview, step([pin], 'pay', { id, pin: 'pin' }, 4), {}])
  answers = { order: [pending], pay: [refusal] }
  for (const request of [{ amount: '5000' }, {}, { pin: '1111' }]) await submit(request)
  back()
  for (const request of [{}, { pin: '1234' }]) await submit(request)
  expect(calls).toHaveLength(3)
  expect(new Set(calls.map((sent) => sent.id)).size).toBe(1)
})

test('if the bank accepts the check but refuses the payment, a corrected payment keeps the id of the check', async () => {
  const { submit } = await open([
    step([field('seats')], 'check', { id, seats: 'seats' }, 2),
    step([field('tip'), pin], 'pay', { id, tip: 'tip', pin: 'pin' }, 3),
    {},
  ])
  answers = { pay: [refusal] }
  await submit({ seats: '3' })
  for (const tip of ['500', '5']) await submit({ tip, pin: '1234' })
  expect(calls).toHaveLength(3)
  expect(new Set(calls.map((sent) => sent.id)).size).toBe(1)
})

test.each([
  ['the last page', [{}]],
  ['a page with others after it', [{}, rates]],
  ['a page that saves the payee', [step([field('name')], 'save', { name: 'name' }, 4), {}]],
])('a pending payment keeps its id if the user goes back from %s, and pays again', async (_, pages) => {
  const payment = step([field('amount'), pin], 'pay', { id, amount: 'amount', pin: 'pin' }, 3)
  Object.assign(payment.step_data.preCheckValidate.rules[0]!.conditions[0]!, { operator: 'ne', conditionValue: '1' })
  const { submit, back, payments } = await open([
    step([field('payee')], 'check', { payee: 'payee' }, 2),
    payment,
    ...pages,
  ])
  answers = { pay: [pending] }
  await submit({ payee: '0911' })
  await submit(order)
  back()
  await submit(order)
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

test('a pending payment keeps its id if every answer leads back to its form, and the user presses again', async () => {
  const payment = step([field('amount'), pin], 'pay', { id, amount: 'amount', pin: 'pin' }, 1)
  const condition = payment.step_data.preCheckValidate.rules[0]!.conditions[0]!
  condition.OnFailedAction = condition.OnSuccessAction
  const { submit, payments } = await open([payment, {}])
  answers = { pay: [pending] }
  await submit(order)
  await submit(order)
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(1)
})

test('an order after a receipt that shows a pending payment has its own id', async () => {
  const payment = paying()
  Object.assign(payment.step_data.preCheckValidate.rules[0]!.conditions[0]!, { operator: 'ne', conditionValue: '1' })
  const { submit, press, payments } = await open([payment, receipts[0][1]])
  answers = { pay: [pending] }
  await submit(order)
  await press(1)
  await submit(order)
  expect(payments()).toHaveLength(2)
  expect(new Set(payments().map((sent) => sent.id)).size).toBe(2)
})

/** "press 2" and "choose 2" lead to page 2, by a button or by a choice. A record is what the user sends. */
type Act = 'back' | `${'press' | 'choose'} ${number}` | Data
/** A page that calls the bank, and that leads on unless the bank refuses. */
function calling(url: string, next: number, ...fields: readonly object[]) {
  const page = step(fields, url, { id }, next)
  Object.assign(page.step_data.preCheckValidate.rules[0]!.conditions[0]!, { operator: 'ne', conditionValue: '1' })
  return page
}
const [menu, end, receipt] = [{}, {}, receipts[0][1]]
const [amountField, otpField] = [field('amount'), { input_type: 'otp', options: { name: 'otp' } }]
const [amount, typedPin] = [{ amount: '5000' }, { pin: '1234' }]

/**
 * What the bank gets, with a number in place of each id. The first call named "lose" isn't answered, one named "wait" is
 * pending, as is the balance, and one named "refuse" is refused.
 */
test.each<readonly [name: string, pages: readonly object[], acts: readonly Act[], calls: string]>([
  [
    'another kind from the menu, after a receipt',
    [menu, calling('bus', 4, amountField, pin), calling('train', 4, amountField, pin), receipt],
    ['choose 2', order, 'choose 1', 'choose 3', order],
    'bus 1, train 2',
  ],
  [
    'another kind from the menu, after a payment that leads back to its form',
    [menu, calling('bus', 2, amountField, pin), calling('train', 3, amountField, pin)],
    ['choose 2', order, 'choose 1', 'choose 3', order],
    'bus 1, train 2',
  ],
  [
    'another kind from the menu, to which a pending payment has led',
    [menu, calling('wait', 1, amountField, pin), calling('train', 1, amountField, pin)],
    ['choose 2', order, 'choose 3', order],
    'wait 1, train 2',
  ],
  [
    'another kind from the receipt',
    [calling('bus', 2, amountField, pin), receipt, calling('train', 4, amountField, pin), receipt],
    [order, 'choose 3', order],
    'bus 1, train 2',
  ],
  [
    'another kind from the receipt, without a PIN',
    [menu, calling('bus', 3, amountField), receipt, calling('train', 3, amountField)],
    ['press 2', amount, 'press 4', amount],
    'bus 1, train 2',
  ],
  [
    'another kind without a PIN, after one with a PIN',
    [menu, calling('bus', 4, amountField), calling('train', 4, amountField, pin), receipt],
    ['press 3', order, 'press 2', amount],
    'train 1, bus 2',
  ],
  [
    'another kind from a plain last page, after a pending one',
    [menu, calling('bus', 3, pin), end, asks('amount'), calling('wait', 3, pin)],
    ['press 4', amount, typedPin, 'press 2', typedPin],
    'wait 1, bus 2',
  ],
  [
    'another kind by a button of the same page, after a lost answer',
    [calling('lose', 3, amountField, pin), calling('train', 3, amountField, pin), receipt],
    [order, 'press 2', order],
    'lose 1, train 2',
  ],
  [
    'another kind that has the same page for the PIN, after a lost answer',
    [menu, asks('bus'), byRule({ type: '1', actionStep: '4' }), calling('lose', 5, pin), receipt],
    ['press 2', { bus: 'A' }, {}, typedPin, 'back', 'back', 'back', 'press 3', {}, typedPin],
    'lose 1, lose 2',
  ],
  [
    'once more from the receipt, also if the bank has refused to save the payee',
    [calling('pay', 2, amountField, pin), receipt, step([field('name')], 'refuse', {}, 4), end],
    [order, 'choose 3', { name: 'Aye' }, 'choose 1', order],
    'pay 1, pay 2',
  ],
  [
    'once more from the receipt, if the amount comes after the PIN',
    [step([pin], 'login', {}, 2), calling('pay', 3, amountField), receipt],
    [typedPin, amount, 'press 2', amount],
    'pay 1, pay 2',
  ],
  [
    'once more from the receipt, if a summary after the PIN pays',
    [asks('amount'), step([pin], 'login', {}, 3), calling('pay', 4), receipt],
    [amount, typedPin, {}, 'press 3', {}],
    'pay 1, pay 2',
  ],
  [
    'once more from a summary after the PIN, which shows the result in a message',
    [asks('amount'), step([pin], 'login', {}, 3), calling('pay', 3)],
    [amount, typedPin, {}, {}],
    'pay 1, pay 2',
  ],
  [
    'once more by Back from a plain last page, also if other pages with calls follow',
    [calling('check', 2, field('payee')), calling('pay', 3, pin), end, rates],
    [{ payee: '0911' }, typedPin, 'back', typedPin],
    'check 1, pay 1, pay 2',
  ],
  [
    'the OTP, also if a page without calls follows the PIN',
    [calling('order', 2, amountField, pin), preview, calling('pay', 4, otpField), receipt],
    [order, {}, { otp: '111111' }],
    'order 1, pay 1',
  ],
  [
    'a code on a side page before the PIN, to which the bank leads back',
    [calling('order', 2, amountField), calling('pay', 4, pin), calling('code', 2, field('code')), receipt],
    [amount, 'choose 3', { code: 'A' }, typedPin],
    'order 1, code 1, pay 1',
  ],
  [
    'a code on a side page after a lost answer, and the same payment again',
    [asks('amount'), calling('lose', 4, pin), calling('code', 2, field('code')), receipt],
    [amount, typedPin, 'choose 3', { code: 'A' }, typedPin],
    'lose 1, code 1, lose 1',
  ],
  [
    'the last payments after a lost answer, and the same payment again',
    [asks('amount'), calling('lose', 3, pin), receipt, step([], 'history', {}, 5), end],
    [amount, typedPin, 'press 4', {}, 'back', 'back', typedPin],
    'lose 1, lose 1',
  ],
  [
    'the balance, by the PIN, while both are pending, and the same payment again',
    [asks('amount'), step([pin], 'wait', { id }, 3), receipt, step([pin], 'balance', {}, 5), end],
    [amount, typedPin, 'press 4', typedPin, 'back', typedPin],
    'wait 1, wait 1',
  ],
  [
    'the same payment again, while it is pending on a page whose call may lead to another PIN',
    [asks('amount'), calling('wait', 3, pin), calling('status', 4), calling('card', 5, pin), receipt],
    [amount, typedPin, 'back', typedPin],
    'wait 1, wait 1',
  ],
  [
    'another kind from a plain last page that has a call of its own',
    [menu, calling('bus', 4, amountField, pin), calling('train', 4, amountField, pin), calling('rate', 4)],
    ['choose 2', order, 'press 3', order],
    'bus 1, train 2',
  ],
  [
    'to prove themselves in another way than by the OTP',
    [calling('order', 2, amountField, pin), calling('pay', 4, otpField), calling('pay', 4, pin), receipt],
    [order, 'press 3', typedPin],
    'order 1, pay 1',
  ],
  [
    'the OTP by mail, in place of a text message',
    [
      calling('order', 2, amountField, pin),
      calling('text', 3),
      calling('pay', 5, otpField),
      calling('mail', 3),
      receipt,
    ],
    [order, 'press 4', {}, { otp: '111111' }],
    'order 1, mail 1, pay 1',
  ],
  [
    'the OTP by a button of a page whose own call cancels the order',
    [calling('order', 2, amountField, pin), calling('cancel', 4), calling('pay', 4, otpField), receipt],
    [order, 'press 3', { otp: '111111' }],
    'order 1, pay 1',
  ],
  [
    'to add a voucher to an order that has its PIN, but is only paid from the summary',
    [calling('order', 3, amountField, pin), calling('voucher', 3, field('code')), calling('pay', 4), receipt],
    [order, 'press 2', { code: 'A' }, {}],
    'order 1, voucher 1, pay 1',
  ],
  [
    'a menu between the order and the PIN',
    [calling('order', 2, amountField), menu, calling('pay', 4, pin), receipt],
    [amount, 'choose 3', typedPin],
    'order 1, pay 1',
  ],
  [
    'to choose between the PIN and the OTP, where the choice submits the page',
    [
      calling('order', 2, amountField, pin),
      {
        step_data: {
          page_field_configuration: [{ input_type: 'radio', options: { name: 'way', isDirectSubmit: true } }],
        },
      },
      calling('pay', 4, otpField),
      receipt,
    ],
    [order, { way: 'text' }, { otp: '111111' }],
    'order 1, pay 1',
  ],
  [
    'the status three times, at first without an answer',
    [calling('pay', 2, amountField, pin), calling('lose', 2)],
    [order, {}, {}, {}],
    'pay 1, lose 1, lose 1, lose 1',
  ],
  [
    'the ticket behind the receipt twice, also if another kind with a PIN follows in the list',
    [calling('bus', 2, amountField, pin), receipt, calling('ticket', 2), calling('train', 2, amountField, pin)],
    [order, 'press 3', {}, 'press 3', {}],
    'bus 1, ticket 1, ticket 1',
  ],
  [
    'the ticket behind the receipt, without a PIN',
    [calling('bus', 2, amountField), receipt, calling('ticket', 2)],
    [amount, 'press 3', {}],
    'bus 1, ticket 1',
  ],
])('the right ids, if a user pays, and then wants %s', async (_, pages, acts, expected) => {
  const { submit, back, ...ways } = await open(pages)
  answers = { lose: [lost], wait: [pending], balance: [pending], refuse: [refusal] }
  for (const act of acts) {
    const [way, page] = typeof act === 'string' ? act.split(' ') : []
    if (way === 'press' || way === 'choose') await ways[way](Number(page))
    else if (typeof act === 'string') back()
    else await submit(act)
  }
  const named = calls.filter((sent) => sent.id)
  const ids = [...new Set(named.map((sent) => sent.id))]
  expect(named.map((sent) => `${String(sent.url)} ${ids.indexOf(sent.id) + 1}`).join(', ')).toBe(expected)
})
