import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { getUserToken, setUserToken } from '@/store/userToken'
import { ServiceScreenV2 } from './ServiceScreenV2'

const navigation = vi.hoisted(() => {
  const listeners = new Map<string, () => void>()
  return {
    isFocused: () => true,
    listeners,
    addListener(event: string, listener: () => void) {
      listeners.set(event, listener)
      return () => listeners.delete(event)
    },
  }
})
const route = vi.hoisted(() => ({ params: { page_id: 'BILLS' } as object }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => route,
  useIsFocused: () => true,
  useNavigation: () => navigation,
}))

beforeAll(() => openStore(() => {}))
afterEach(() => {
  vi.unstubAllGlobals()
  AppCache.set({ KEY_IsLogin: false })
})

const next = { input_type: 'button', options: { name: 'next', label: 'Next' } }
const step = (page_title: string, input_type: string, options: object) => ({
  step_data: { page_title, page_field_configuration: [{ row: [{ input_type, options }] }, { row: [next] }] },
})
const press = async (name: string) => {
  await act(pause)
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name }).at(-1)!))
}

test('if the user goes back and enters another customer, the bills of that one load', async () => {
  const fetchData = { enabled: true, URL: 'bills', method: 'POST', request: [{ key: 'of', value: 'request.1.mobile' }] }
  const stepData = [
    step('Customer', 'text', { name: 'mobile', label: 'Mobile' }),
    step('Bills', 'listwidgetType2', {
      name: 'bills',
      fetchData,
      listKey: 'data.bills',
      field_list: [{ type: 'Type_String', value: 'of' }],
    }),
    step('Confirm', 'text', { name: 'note', label: 'Note' }),
  ]
  vi.stubGlobal('fetch', async (_url: string, { method, body }: RequestInit) => {
    if (method === 'GET') return Response.json({ responseCode: 0, data: { layout_data: { stepData } } })
    const { data } = JSON.parse(String(body)) as { data: { of: string } }
    return Response.json({ responseCode: 0, data: { bills: [{ of: `Bill of ${data.of}` }] } })
  })
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  fireEvent.change(await screen.findByLabelText('Mobile'), { target: { value: '0911' } })
  await press('Next')
  await screen.findByText('Bill of 0911')
  await press('Next')
  await press('back')
  await press('back')
  fireEvent.change(screen.getByLabelText('Mobile'), { target: { value: '0922' } })
  await press('Next')
  await screen.findByText('Bill of 0922')
  expect(screen.queryByText('Bill of 0911')).toBeNull()
})

type Answer = (path: string, count: number) => object | undefined

/** Opens a service, and returns the calls that the bank receives. If `answer` returns nothing, the answer is lost. */
function openService(stepData: readonly object[], answer: Answer) {
  const calls: (readonly [path: string, data: Readonly<Record<string, unknown>>])[] = []
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    if (method === 'GET') return Response.json({ responseCode: 0, data: { layout_data: { stepData } } })
    const path = url.split('/').at(-1)!
    calls.push([path, (JSON.parse(String(body)) as { data: Record<string, unknown> }).data])
    const response = answer(path, calls.length)
    return response ? Response.json(response) : new Response('', { status: 504 })
  })
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  return calls
}

const inputs = () => ['Amount', 'PIN'].map((label) => screen.getByLabelText<HTMLInputElement>(label))
const fillIn = () =>
  inputs().forEach((input, index) => fireEvent.change(input, { target: { value: ['500', '1357'][index] } }))
const amount = { input_type: 'text', options: { name: 'amount', label: 'Amount' } }
const pin = { input_type: 'text', options: { name: 'pin', label: 'PIN', type: 'password' } }
const once = { input_type: 'hidden', options: { name: 'once', responseBindFrom: 'requestTransactionId' } }

/** A step with several calls, one after the other. Each sends the named values, of this step or of an earlier one. */
const paying = (fields: readonly object[], calls: Readonly<Record<string, readonly string[]>>, nextStep: number) => ({
  step_data: {
    page_field_configuration: [...fields, next].map((field) => ({ row: [field] })),
    preCheckValidate: {
      enabled: true,
      rules: Object.entries(calls).map(([url, names], index, all) => ({
        ruleIndex: String(index + 1),
        preCheck: { url, method: 'POST', request: names.map((path) => ({ key: path.split('.').at(-1), value: path })) },
        conditions: [
          {
            responseParam: 'responseCode',
            operator: 'eq',
            conditionValue: '0',
            OnSuccessAction:
              index + 1 < all.length
                ? { type: '4', validateRule: { ruleIndex: String(index + 2) } }
                : { type: '1', actionStep: String(nextStep) },
            OnFailedAction: { type: '2', showMessage: { isFromResponse: true } },
          },
        ],
      })),
    },
  },
})
const order = step('Order', 'text', { name: 'unused' })
order.step_data.page_field_configuration = [amount, pin, next].map((field) => ({ row: [field] }))

test.each([
  ['of the same step', [paying([amount, pin], { pay: ['amount', 'pin'] }, 2), step('Done', 'text', {})], 1],
  ['of an earlier step', [order, paying([], { pay: ['request.1.amount', 'request.1.pin'] }, 1)], 2],
])('after a wrong PIN %s, the user has to type the PIN again before the next try', async (_, steps, presses) => {
  const calls = openService(steps, () => ({ responseCode: 1, errCode: '-120083' }))
  await screen.findByLabelText('Amount')
  fillIn()
  for (let count = 0; count < presses; count++) await press('Next')
  await waitFor(() => expect(overlays.get()).toHaveLength(1))
  await act(async () => closeOverlays())
  expect(inputs().map(({ value }) => value)).toEqual(['500', ''])
  await press('Next')
  expect(calls).toHaveLength(1)
})

const thanks = step('Thank you', 'text', { name: 'more', label: 'Anything else?' })

test('if the user goes back after a payment, the PIN is cleared, and with another one they pay again', async () => {
  const steps = [paying([amount, pin, once], { pay: ['amount', 'pin', 'once'] }, 2), thanks]
  const calls = openService(steps, () => ({ responseCode: 0 }))
  for (const count of [1, 2]) {
    await screen.findByLabelText('Amount')
    fillIn()
    await press('Next')
    await screen.findByLabelText('Anything else?')
    expect(calls).toHaveLength(count)
    await press('back')
    expect(inputs().map(({ value }) => value)).toEqual(['500', ''])
  }
  expect(new Set(calls.map(([, data]) => data.once)).size).toBe(2)
})

test.each([
  ['', []],
  [', even if the refused call sends the id of the order', ['once']],
])(
  'if the bank accepts a payment but refuses its voucher%s, the user should check first, and has to type the PIN to pay again',
  async (_, names) => {
    AppCache.set({ KEY_IsLogin: true })
    const fields = [amount, pin, ...names.map(() => once)]
    const stepData = [paying(fields, { pay: ['amount', 'pin', ...names], voucher: names }, 2), thanks]
    const calls = openService(stepData, (path) => ({ responseCode: path === 'pay' ? 0 : 1 }))
    await screen.findByLabelText('Amount')
    fillIn()
    await press('Next')
    await waitFor(() =>
      expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('Check the passbook') } }]),
    )
    expect(inputs().map(({ value }) => value)).toEqual(['500', ''])
    act(closeOverlays)
    // Earlier presses are ignored.
    await act(() => new Promise((resolve) => setTimeout(resolve, 2600)))
    await press('Next')
    await screen.findByText('This field is required')
    expect(calls.map(([path]) => path)).toEqual(['pay', 'voucher'])
  },
)

test('if the answer to "Pay" is lost, a press on "Refuse" has another id: for the old one, the bank would repeat its answer', async () => {
  const buttons = ['Refuse', 'Pay'].map((label) => ({
    input_type: 'button',
    options: { name: 'action', label, defaultValue: label },
  }))
  const request = paying([once], { reply: ['action', 'once'] }, 2)
  request.step_data.page_field_configuration = [{ row: [once] }, { row: buttons }] as never
  const calls = openService([request, thanks], (_, count) => (count === 1 ? undefined : { responseCode: 0 }))
  await screen.findByRole('button', { name: 'Pay' })
  await press('Pay')
  await waitFor(() => expect(overlays.get()).toHaveLength(1))
  act(closeOverlays)
  // Earlier presses are ignored.
  await act(() => new Promise((resolve) => setTimeout(resolve, 2600)))
  await press('Refuse')
  await waitFor(() => expect(calls.map(([, { action }]) => action)).toEqual(['Pay', 'Refuse']))
  expect(new Set(calls.map(([, data]) => data.once)).size).toBe(2)
})

test('an order in doubt that the user sends again unchanged keeps its id, even if the bank fills in new values', async () => {
  const bound = (input_type: string, name: string) => ({
    input_type,
    options: { name, label: name, isDisabled: true, responseBindFrom: `response.1.1.data.${name}` },
  })
  const names = ['request.1.amount', 'pin', 'time', 'ref', 'once']
  const stepData = [
    paying([amount], { check: ['amount'] }, 2),
    paying([pin, once, bound('text', 'time'), bound('hidden', 'ref')], { pay: names }, 3),
    thanks,
  ]
  const calls = openService(stepData, (path, count) =>
    path === 'pay' && count === 2 ? undefined : { responseCode: 0, data: { time: ` 10:0${count} `, ref: `T${count}` } },
  )
  await screen.findByLabelText('Amount')
  fireEvent.change(screen.getByLabelText('Amount'), { target: { value: '500' } })
  for (const count of [2, 4]) {
    await press('Next')
    fireEvent.change(await screen.findByLabelText('PIN'), { target: { value: '1357' } })
    await press('Next')
    await waitFor(() => expect(calls).toHaveLength(count))
    if (count === 4) break
    await waitFor(() => expect(overlays.get()).not.toEqual([]))
    act(closeOverlays)
    await press('back')
  }
  const paid = calls.filter(([path]) => path === 'pay').map(([, data]) => data)
  expect(paid).toMatchObject([
    { amount: '500', ref: 'T1' },
    { amount: '500', ref: 'T3' },
  ])
  expect(paid[1]!.once).toBe(paid[0]!.once)
})

test('if the user changes an order whose answer was lost, they have to type the PIN again', async () => {
  const stepData = [
    step('Order', 'text', { name: 'amount', label: 'Amount' }),
    paying([pin, once], { pay: ['request.1.amount', 'pin', 'once'] }, 3),
    thanks,
  ]
  openService(stepData, () => undefined)
  const choose = async (value: string) => {
    fireEvent.change(await screen.findByLabelText('Amount'), { target: { value } })
    await press('Next')
    return screen.findByLabelText<HTMLInputElement>('PIN')
  }
  fireEvent.change(await choose('500'), { target: { value: '1357' } })
  await press('Next')
  await waitFor(() => expect(overlays.get()).not.toEqual([]))
  act(closeOverlays)
  await press('back')
  expect((await choose('700')).value).toBe('')
})

test.each([
  [{ due: 500 }, true],
  [{}, false],
])('a bill whose lookup gives %j is paid only with an amount', async (bill, isPaid) => {
  const lookup = { onBlurURL: 'check', blurBindIn: 'amount', blurResponseField: 'due' }
  const meter = { input_type: 'text', options: { name: 'meter', label: 'Meter', ...lookup } }
  const locked = { input_type: 'text', options: { name: 'amount', label: 'Amount', isDisabled: true } }
  const steps = [paying([meter, locked, once], { pay: ['meter', 'amount', 'once'] }, 2), thanks]
  const calls = openService(steps, () => ({ responseCode: 0, data: bill }))
  const input = await screen.findByLabelText('Meter')
  fireEvent.change(input, { target: { value: '77' } })
  fireEvent.blur(input)
  await waitFor(() => expect(calls).toHaveLength(1))
  await press('Next')
  const hasEnded = () => screen.queryByLabelText('Anything else?') !== null || overlays.get().length > 0
  await waitFor(() => expect(hasEnded()).toBe(true))
  expect(calls.some(([path]) => path === 'pay')).toBe(isPaid)
  await act(async () => closeOverlays())
})

test("a service with a login of its own restores the user's token before its closing animation ends", async () => {
  const login = {
    page_field_configuration: [{ row: [next] }],
    preCheckValidate: { enabled: true, rules: [{ ruleIndex: '1', preCheck: { url: 'login', method: 'POST' } }] },
  }
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) => {
    const data = method === 'GET' ? { layout_data: { stepData: [{ step_data: login }] } } : { access_token: 'LENT' }
    return Response.json({ responseCode: 0, data })
  })
  setUserToken('Bearer OWN')
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  await screen.findByRole('button', { name: 'Next' })
  await press('Next')
  await waitFor(() => expect(getUserToken()).toBe('Bearer LENT'))
  navigation.listeners.get('beforeRemove')?.()
  expect(getUserToken()).toBe('Bearer OWN')
})

test('after "Resend OTP", the new OTP is sent with its own id', async () => {
  const resend = { resendButton: true, onResendURL: 'resend', resendMethod: 'POST' }
  const code = { input_type: 'otp', options: { name: 'otp', label: 'Code', ...resend } }
  const bound = {
    input_type: 'hidden',
    options: { name: 'bound', responseBindFrom: 'response.1.1.data.transactionId' },
  }
  const confirmation = paying([code, bound], { confirm: ['otp', 'bound'] }, 3)
  const mapped = { key: 'id', value: 'data.transactionId', isFromResponse: true, stepIndex: '1', ruleIndex: '1' }
  confirmation.step_data.preCheckValidate.rules[0]!.preCheck.request.push(mapped)
  const calls = openService([paying([amount], { start: ['amount'] }, 2), confirmation, thanks], (path) => ({
    responseCode: 0,
    data: { transactionId: path === 'start' ? 'T1' : 'T2' },
  }))
  await screen.findByLabelText('Amount')
  await press('Next')
  fireEvent.click(await screen.findByRole('button', { name: 'Resend OTP' }))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  await act(async () => closeOverlays())
  fireEvent.change(screen.getByLabelText('Code'), { target: { value: '482913' } })
  await press('Next')
  await screen.findByLabelText('Anything else?')
  expect(calls.slice(1)).toMatchObject([
    ['resend', { transactionId: 'T1' }],
    ['confirm', { id: 'T2', bound: 'T2' }],
  ])
})

test('if the user goes back for another OTP, the boxes are empty when it comes', async () => {
  const code = { input_type: 'otp', options: { name: 'otp', label: 'Code' } }
  const steps = [paying([amount], { start: ['amount'] }, 2), paying([code], { confirm: ['otp'] }, 3), thanks]
  openService(steps, (path) => ({ responseCode: path === 'start' ? 0 : 1 }))
  await screen.findByLabelText('Amount')
  await press('Next')
  const box = await screen.findByLabelText<HTMLInputElement>('Code')
  fireEvent.change(box, { target: { value: '111111' } })
  await press('Next')
  await waitFor(() => expect(overlays.get()).toHaveLength(1))
  await act(async () => closeOverlays())
  fireEvent.change(box, { target: { value: '222222' } })
  await press('back')
  await press('Next')
  expect((await screen.findByLabelText<HTMLInputElement>('Code')).value).toBe('')
})

test('a step in a sheet shows its picture, and the user can print, share and save it', async () => {
  const image = 'https://bank.test/seats.png'
  const utilities = { name: 'keep', isPrint: true, isShare: true, isDownload: true }
  const ticket = step('Your seat', 'utilities', utilities).step_data
  const stepData = [{ step_data: { ...ticket, isModalScreen: true, image } }]
  vi.stubGlobal('fetch', async () => Response.json({ responseCode: 0, data: { layout_data: { stepData } } }))
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  await screen.findByRole('dialog', { name: 'Your seat' })
  for (const name of ['Print', 'Share', 'Download']) screen.getByRole('button', { name })
  await waitFor(() => expect(document.querySelector(`img[src="${image}"]`)).not.toBeNull())
})

test.each([
  ['Details', 'Details'],
  ['', 'More'],
  [' ', 'More'],
  [null, 'More'],
])('a button in the header shows its icon, or its text if it has none: %j', async (label, name) => {
  const buttons = [
    { icon: '', label: 'Skip' },
    { icon: 'ic_summary', label },
  ]
  openService([{ step_data: { ...thanks.step_data, toolbarButtons: { enabled: true, buttons } } }], () => undefined)
  expect((await screen.findByRole('button', { name: 'Skip' })).textContent).toBe('Skip')
  expect(screen.getByRole('button', { name }).textContent).toBe('')
})

const toNextStep = { type: '1', actionStep: '2' }
test.each([
  ['', [], 'Expired'],
  [', also if its condition only shows a message', [{ OnFailedAction: { type: '2', showMessage: {} } }], 'Expired'],
  [', also if its condition leads to a form', [{ OnFailedAction: { type: '1', actionStep: '1' } }], 'Expired'],
  [', unless its condition leads to another page', [{ OnFailedAction: toNextStep }], 'Anything else?'],
])('a request for money that the bank refuses says why, without a form%s', async (_, failures, expected) => {
  route.params = { notificationData: { requestId: 'R1', shop: '09THIEF', amount: '50000' } }
  const names = ['requestId', 'shop', 'amount'].map((key) => ({ key, value: `previousData.${key}` }))
  const conditions = failures.map((one) => ({
    responseParam: 'responseCode',
    operator: 'eq',
    conditionValue: '0',
    ...one,
  }))
  const onLoadAPICall = { enabled: true, config: { url: 'request', request: names, conditions } }
  const layout_data = { onLoadAPICall, stepData: [paying([amount, pin], { pay: ['amount', 'pin'] }, 2), thanks] }
  const data = { VendorResponse: { VendorTransactionMessage: 'Expired' } }
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) =>
    Response.json(method === 'GET' ? { responseCode: 0, data: { layout_data } } : { responseCode: 1, data }),
  )
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  await waitFor(() => expect(document.body.textContent).toContain(expected))
  expect(screen.queryByLabelText('PIN')).toBeNull()
  await act(async () => closeOverlays())
})
