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
    submit: (request: Data) => settle(service.submit(payload({ ...request } as Record<string, string>))),
    press: (actionStep: number) => settle(service.press({ type: '1', actionStep: String(actionStep) })),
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

const refusal = { statusCode: 200, responseCode: 1, errCode: '-120029' } as ApiResponse
const asks = (name: string) => ({ step_data: { page_field_configuration: [field(name)] } })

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
