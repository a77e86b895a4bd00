import { AppState } from 'react-native'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { merchantCode, object } from '@/banking/payment/qr/samples.testing'
import { paymentPage } from '@/banking/payment/samples.testing'
import { field, pageOf } from '@/forms/open/samples.testing'
import { strings } from '@/localisation/strings'
import { closeScreens, getCurrentRoute, goHome, navigate } from '@/navigation/navigator'
import { closeOverlay, closeOverlays, findOverlay, overlays } from '@/navigation/overlays/overlayStack'
import { comeBack } from '@/navigation/phone/comeBack'
import { stubBank } from '@/network/stubBank.testing'
import { AppCache } from '@/store/preferences'
import { createPayment } from './createPayment'
import { createPaymentKeys } from './createPaymentKeys'
import { merchantPayment, usualPayment } from './kind'
import { descriptionOf } from './views'
import { readParams } from '@/navigation/routes'

vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  navigate: vi.fn<typeof navigate>(),
  goHome: vi.fn<typeof goHome>(),
  closeScreens: vi.fn<typeof closeScreens>(),
  getCurrentRoute: vi.fn<typeof getCurrentRoute>(),
}))

vi.mock(import('@/navigation/phone/comeBack'), () => ({ comeBack: vi.fn<() => Promise<void>>() }))

type Loose = Readonly<Record<string, unknown>>

const bank = stubBank()
const receipt = { receipt_configuration: { displayTransactionQR: true } }
const otpFields = { page_field_configuration: [{ row: [field('otp', 'otp')] }] }

beforeEach(() => {
  closeOverlays()
  vi.mocked(navigate).mockReset()
  vi.mocked(goHome).mockReset()
  vi.mocked(closeScreens).mockReset()
  bank.ask.mockReset()
  bank.answer({ responseCode: 0, data: {} })
})

function open(configured: Loose, params: Loose = {}, kind = usualPayment) {
  const page = paymentPage({ page_submit_configuration: { page_submit_url: 'pay' }, ...receipt, ...configured })
  const payment = createPayment(page, readParams('FormScreenNew', params), kind, () => {}, createPaymentKeys())
  const form = createForm(page, { onSubmit: payment.submit, confirmationLines: payment.confirmationLines })
  form.open()
  payment.setState({ page, form, savedData: {} })
  const close = payment.open()
  const shown = () => payment.views.get().map((view) => ('status' in view ? view.status : view.name))
  return { payment, form, close, shown }
}

const alerts = () => overlays.get().flatMap(({ shows }) => (shows && 'description' in shows ? shows.description : []))
const paths = () => bank.ask.mock.calls.map(([url]) => String(url).replace('https://bank.test/api/', ''))

const amountWith = (options: Loose) => ({
  flow_configuration: { isDirectReceipt: true },
  page_field_configuration: [{ row: [field('text', 'amount', options)] }],
})
const missing = amountWith({ required: true })
const filled = amountWith({ defaultValue: '5' })

test.each<[string, page: Loose, answer: Loose, expected: string]>([
  ['lacks a value', missing, {}, 'form'],
  ['succeeds', filled, { responseCode: 0 }, 'success'],
  ['is refused', filled, { responseCode: 1, data: {} }, 'failed'],
  ['is refused in an earlier step', { ...filled, isBalanceCheck: true }, { responseCode: 1 }, 'refusal'],
])('a payment that starts automatically and %s leads to a view', async (_, page, answer, expected) => {
  bank.answer(answer)
  const { shown } = open(page)
  expect(shown()).toEqual([])
  await vi.waitFor(() => expect(shown()).toEqual([expected]))
})

test('a payment that should start with its OTP, but lacks a value of the form, is confirmed like any other', async () => {
  const { form, payment, shown } = open({
    ...missing,
    flow_configuration: { isDirectOtpScreen: true, isConfirm: { isPage: true }, authentication: { isOTP: true } },
    confirm_configuration: { confirmTitle: 'Check' },
    authentication_configuration: { generate_url: 'send', page_field_configuration: [{ row: [field('otp', 'otp')] }] },
  })
  await vi.waitFor(() => expect(shown()).toEqual(['form']))
  form.find('amount')?.set('500')
  await form.submit()
  expect(shown()).toEqual(['form', 'confirm'])
  await payment.send()
  expect(shown()).toEqual(['form', 'confirm', 'otp'])
})

test("a page that requests no OTP doesn't pay before the user presses a button", () => {
  const { shown } = open({
    ...filled,
    flow_configuration: { isDirectOtpScreen: true },
    authentication_configuration: { page_field_configuration: [{ row: [field('otp', 'otp')] }] },
  })
  expect(shown()).toEqual(['form'])
})

test.each<[string, params: Loose, expected: Loose]>([
  ['only shows data can load again', {}, { name: 'refusal', reason: expect.stringMatching(/^No answer. If/) }],
  ['pays shows a pending receipt', { request: { data: { amount: '5' } } }, { name: 'receipt', status: 'pending' }],
])('a page without fields that %s if its answer is lost', async (_, params, expected) => {
  bank.answer('', { status: 502 })
  const { payment } = open({ page_field_configuration: [] }, params)
  await vi.waitFor(() => expect(payment.views.get()).toMatchObject([expected]))
})

test.each<[string, page: Loose, views: string[]]>([
  ['at once', {}, []],
  [
    'after a confirmation and an OTP',
    {
      isConfirm: { isPage: true },
      authentication: { isOTP: true },
    },
    ['confirm', 'otp'],
  ],
])('a user who goes back from a payment gateway that opened %s has to type the PIN again', async (_, flow, views) => {
  bank.answer({ responseCode: 0, data: { url: 'https://card.test' } })
  const { payment, form, shown } = open({
    flow_configuration: { isPaymentGateway: { enabled: true, redirectUrlFrom: 'data.url' }, ...flow },
    confirm_configuration: { displayTransactionQR: true },
    authentication_configuration: {
      generate_url: 'send',
      verify_url: 'check',
      page_field_configuration: [{ row: [field('otp', 'otp')] }],
    },
    page_field_configuration: [
      { row: [field('text', 'secret', { type: ' Password' }), field('text', 'mpin'), field('text', 'amount')] },
    ],
  })
  form.find('secret')?.set('135790')
  form.find('mpin')?.set('2468')
  form.find('amount')?.set('500')
  await form.submit()
  for (const view of views) {
    expect(shown().at(-1)).toBe(view)
    await payment.send({ otp: '123456' })
  }
  expect([shown(), alerts()]).toEqual([['form', ...views, 'gateway'], []])
  payment.back()
  // The confirmation would send the old order and its PIN again.
  expect([shown(), alerts()]).toEqual([['form'], [expect.stringMatching(/^No answer yet/)]])
  expect(form.getSubmitRequest()).toEqual({ page_id: 'PAY00', amount: '500' })
})

const scans = { qr_code_configuration: { isQRCode: true, page_field_configuration: [{ row: [field('text', 'to')] }] } }

const withoutFields = { qr_code_configuration: { isQRCode: true } }

test.each<[string, page: Loose, params: Loose, expected: string[], kind?: typeof usualPayment]>([
  ['has fields for a QR code', scans, {}, ['scanner']],
  ['has no field for a QR code', withoutFields, {}, ['form']],
  ["has none, but accepts shops' codes", withoutFields, {}, ['scanner'], merchantPayment],
  ['sends money', { ...scans, page_id: 'OUOBX' }, {}, ['form']],
  ['starts automatically', { ...scans, ...filled }, {}, []],
  ['was opened by another scanner', scans, { isFromMMQR: true }, ['form']],
])('a page that %s opens with the right view', (_, page, params, expected, kind) => {
  expect(open(page, params, kind).shown()).toEqual(expected)
})

test("if the user declines a payment that starts automatically, it isn't sent, and the screen closes", async () => {
  open({ flow_configuration: { confirmDialog: { enabled: true, message: 'Sure?' } }, page_field_configuration: [] })
  await vi.waitFor(() => expect(alerts()).toEqual(['Sure?']))
  closeOverlays()
  await vi.waitFor(() => expect(closeScreens).toHaveBeenCalledOnce())
  expect(paths()).toEqual([])
})

test("if another screen asks for the OTP, the payment isn't shown as successful when the user comes back", async () => {
  const { form, shown } = open({
    flow_configuration: { authentication: { isOTP: true } },
    authentication_configuration: { page_field_configuration: [{ row: [field('otp', 'otp')] }] },
    page_submit_configuration: {
      page_submit_url: 'pay',
      isDirectSuccessScreen: true,
      page_submit_on_mobile_success_url: 'FormScreenNew?page_id=CODE0',
    },
  })
  await form.submit()
  expect(shown()).toEqual(['pending'])
})

test.each([
  ['a page that only looks something up is the form, which can be corrected', field('text', 'meter'), 'form'],
  ['a payment with a PIN is its receipt', field('text', 'mpin', { defaultValue: '2468' }), 'success'],
])('behind the next page, %s', async (_, first, expected) => {
  const { form, shown } = open({
    page_field_configuration: [{ row: [first] }],
    page_submit_configuration: {
      page_submit_url: 'find',
      isDirectSuccessScreen: true,
      page_submit_on_mobile_success_url: 'PassbookScreen',
    },
  })
  await form.submit()
  expect([paths(), shown()]).toEqual([['find'], [expected]])
})

const answers = {
  lost: () => bank.answer('', { status: 504 }),
  refused: () => bank.answer({ responseCode: 1, data: {} }),
  accepted: () => bank.answer({ responseCode: 0, data: {} }),
}

test.each<[string, answers: (keyof typeof answers)[], amounts: string[]]>([
  ['is sent again after a lost answer, unless it was changed', ['lost', 'lost', 'lost'], ['500', '500', '600']],
  [
    'is sent again after a lost answer, until the bank accepts it',
    ['lost', 'accepted', 'accepted'],
    ['500', '500', '500'],
  ],
  [
    'is corrected after a refusal, until the bank accepts it',
    ['refused', 'accepted', 'accepted'],
    ['500', '600', '600'],
  ],
])('a payment keeps its idempotency key if it %s', async (_, given, amounts) => {
  const { form } = open({
    page_field_configuration: [
      { row: [field('text', 'amount'), field('hidden', 'requestTransactionId', { defaultValue: '-' })] },
    ],
    page_submit_configuration: {
      page_submit_url: 'buy',
      isDirectSuccessScreen: true,
      page_submit_on_mobile_success_url: 'FormScreenNew',
    },
  })
  for (const [index, answer] of given.entries()) {
    answers[answer]()
    form.find('amount')?.set(amounts[index])
    await form.submit()
  }
  const sent = bank.ask.mock.calls.map(([, init]) => JSON.parse(String(init?.body)) as { data: Loose })
  const [first, ...others] = sent.map(({ data }) => data.requestTransactionId)
  expect(others.map((key) => key === first)).toEqual([true, false])
})

test.each(['/', 'find'])('a page that only leads on, by "%s", needs no amount, and no second press', async (url) => {
  bank.answer({ responseCode: 0, data: { name: 'Khin' } })
  const lookup = { onBlurURL: 'name', blurBindIn: 'owner', blurResponseField: 'name' }
  const passedOn = field('hidden', 'amount', { responseBindFrom: 'bill.due' })
  const { form } = open({
    page_field_configuration: [{ row: [field('text', 'meter', lookup), field('text', 'owner'), passedOn] }],
    page_submit_configuration: {
      page_submit_url: url,
      isDirectSuccessScreen: url === 'find',
      page_submit_on_mobile_success_url: 'PassbookScreen',
      forward_request: { enabled: true },
    },
  })
  form.find('meter')?.set('40001')
  await form.submit()
  const { updatedValue, error } = form.rows[0]!.row[1]!.options
  expect([updatedValue, error, alerts()]).toEqual(['Khin', undefined, []])
})

test.each([
  ['that can send another one', { resend_url: 'again' }, ['form', 'otp']],
  ['that can send none, so the form sends the next one', {}, ['form']],
])(
  'if a payment is refused that was confirmed after its OTP, the user goes back to the page %s',
  async (_, calls, views) => {
    const { payment, form, shown } = open({
      flow_configuration: {
        isConfirm: { isPage: true },
        displayOTPAfterSubmit: true,
        authentication: { isOTP: true },
      },
      confirm_configuration: { displayTransactionQR: true },
      authentication_configuration: { generate_url: 'send', ...calls, ...otpFields },
    })
    await form.submit()
    await payment.send({ otp: '123456' })
    expect(shown()).toEqual(['form', 'otp', 'confirm'])
    bank.answer({ responseCode: 1, data: {} })
    await payment.send()
    expect(shown()).toEqual(views)
  },
)

test('after the user has gone back and changed a value, one press is enough to go on', async () => {
  const { payment, form, shown } = open({
    flow_configuration: { isConfirm: { isPage: true } },
    confirm_configuration: { displayTransactionQR: true },
    page_field_configuration: ['text', 'button'].map((type) => ({ row: [field(type, type)] })),
  })
  const [, next] = form.groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
  for (const amount of ['500', '50']) {
    form.find('text')?.set(amount)
    await next?.press()
    expect(shown()).toEqual(['form', 'confirm'])
    payment.back()
  }
})

const withPin = {
  flow_configuration: { isConfirm: { isPage: true } },
  confirm_configuration: { displayTransactionQR: true },
  page_field_configuration: [{ row: [field('text', 'amount'), field('text', 'pin', { type: 'password' })] }],
}
const otpPage = {
  generate_url: 'send',
  verify_url: 'check',
  page_field_configuration: [{ row: [field('otp', 'otp')] }],
}
const withOtp = {
  ...withPin,
  flow_configuration: { ...withPin.flow_configuration, authentication: { isOTP: true } },
  authentication_configuration: otpPage,
}
const WRONG_PIN = '-120083'

test.each<[string, page: Loose, refused: string, errCode: string, shown: string[], pin: string | undefined]>([
  ['a wrong PIN', withPin, 'pay', WRONG_PIN, ['form'], undefined],
  [
    'a wrong PIN on a page that leads to another one',
    {
      ...withPin,
      page_submit_configuration: {
        page_submit_url: 'pay',
        isDirectSuccessScreen: true,
        page_submit_on_mobile_success_url: 'PassbookScreen',
      },
    },
    'pay',
    WRONG_PIN,
    ['form'],
    undefined,
  ],
  ['a wrong PIN before the confirmation', withPin, 'cost', WRONG_PIN, ['form'], undefined],
  ['a wrong PIN before the OTP is sent', withOtp, 'send', WRONG_PIN, ['form'], undefined],
  ['a wrong PIN after the OTP', withOtp, 'pay', WRONG_PIN, ['form'], undefined],
  [
    'a wrong PIN before another OTP is sent',
    { ...withOtp, authentication_configuration: { ...otpPage, resend_url: 'again' } },
    'again',
    WRONG_PIN,
    ['form'],
    undefined,
  ],
  ['a correct PIN, but an empty wallet', withPin, 'pay', '-120008', ['form', 'confirm'], '135790'],
])('the user has to type the PIN again only if it was wrong: %s', async (_, page, refused, errCode, views, left) => {
  bank.ask.mockImplementation(async (url) =>
    Response.json(
      String(url).endsWith(refused) ? { responseCode: 1, errCode, data: {} } : { responseCode: 0, data: {} },
    ),
  )
  const { payment, form, shown } = open({
    page_submit_configuration: { page_submit_url: 'pay', before_submit_url: 'cost' },
    ...page,
  })
  form.find('amount')?.set('500')
  form.find('pin')?.set('135790')
  await form.submit()
  if (shown().at(-1) === 'confirm') await payment.send()
  if (shown().at(-1) === 'otp') await payment.resend()
  if (shown().at(-1) === 'otp') await payment.send({ otp: '654321' })
  expect([shown(), alerts().length]).toEqual([views, 1])
  expect(form.getSubmitRequest()).toEqual({ page_id: 'PAY00', amount: '500', ...(left && { pin: left }) })
  const calls = paths().length
  await form.submit()
  expect(paths().length > calls).toBe(left !== undefined)
})

test('after a wrong PIN, the number of the card that gets the money stays in the form', async () => {
  bank.answer({ responseCode: 1, errCode: WRONG_PIN, data: {} })
  const { form } = open({
    page_field_configuration: [{ row: [field('text', 'cardNumber'), field('text', 'pin', { type: 'password' })] }],
  })
  form.find('cardNumber')?.set('9503011234567891')
  form.find('pin')?.set('135790')
  await form.submit()
  expect(form.getSubmitRequest()).toEqual({ page_id: 'PAY00', cardNumber: '9503011234567891' })
})

test('if the user tries a failed payment again, the form keeps its values, but not the PIN', async () => {
  bank.answer('', { status: 404 })
  const rows = ['amount', 'transactionPin'].map((name) => ({ row: [field('text', name, { defaultValue: '7' })] }))
  const { payment, form, shown } = open({ page_field_configuration: rows })
  await form.submit()
  expect(shown()).toEqual(['failed'])
  payment.tryAgain()
  expect(shown()).toEqual(['form'])
  expect(form.getSubmitRequest()).toEqual({ page_id: 'PAY00', amount: '7' })
})

test.each([
  ['isOTP', 'Pay<LineBreak>Enter the code from our message'],
  ['is2FA', 'Pay<LineBreak>The code of your device'],
])('only an OTP comes in a message (%s)', async (kind, description) => {
  onTestFinished(() => strings.use('en', {}))
  strings.use('en', { en: { 'common.otpScreenDescription': 'Enter the code from our message' } })
  const page = {
    page_title: 'Pay',
    page_description: 'The code of your device',
    flow_configuration: { authentication: { [kind]: true } },
    authentication_configuration: { generate_url: 'send', ...otpFields },
  }
  const { payment, form } = open(page)
  await form.submit()
  expect(descriptionOf(payment.views.get().at(-1), paymentPage(page))).toBe(description)
})

test('a saved record is deleted after a confirmation, and with an OTP for the deletion', async () => {
  const paymentOtp = {
    generate_url: 'send',
    verify_url: 'check',
    page_field_configuration: [{ row: [field('otp', 'otp')] }],
  }
  const page = {
    page_title: 'Change the account',
    flow_configuration: { authentication: { isOTP: true } },
    authentication_configuration: paymentOtp,
    page_submit_configuration: { page_submit_url: 'delete', isDirectSuccessScreen: true },
  }
  const deletionOtp = { authentication_configuration: { generate_url: 'sendForDeletion' } }
  const { payment, form, shown } = open(page, {
    bankObject: { delete: deletionOtp },
    fromScreen: 'BankAccountListScreen',
  })
  const submitted = form.submit({ isDelete: true })
  await vi.waitFor(() => expect(alerts()).toEqual(['Are you sure you want to delete this item?']))
  closeOverlay(overlays.get().at(-1)!.id, 'positive')
  await submitted
  expect(shown()).toEqual(['form', 'otp'])
  expect(descriptionOf(payment.views.get().at(-1), paymentPage(page))).toBe('Delete')
  await payment.send({ otp: '123456' })
  expect(paths()).toEqual(['sendForDeletion', 'check', 'delete'])
  expect(navigate).toHaveBeenCalledWith(
    'SuccessFailureScreen',
    expect.objectContaining({ message: 'Bank Account Deleted Successfully', fromScreen: 'BankAccountListScreen' }),
  )
})

test.each([
  ['the user', 'positive', false, 1],
  ['the end of the login', undefined, false, 0],
  ['the user after the login has ended', 'positive', true, 0],
] as const)(
  'home opens only if the dialog with the result is closed during the login: %s',
  async (_, pressed, isClosed, count) => {
    bank.answer({ responseCode: 0, message: 'Paid' })
    const { form, close } = open({ receipt_configuration: {} })
    const submitted = form.submit()
    await vi.waitFor(() => expect(alerts()).toEqual(['Paid']))
    if (isClosed) close()
    closeOverlay(overlays.get().at(-1)!.id, pressed)
    await submitted
    expect(goHome).toHaveBeenCalledTimes(count)
  },
)

test.each([
  ['shown to its own user', 'me', ['Sample Successful']],
  ['not shown to another user', 'other', []],
])('if a payment is answered after the login has ended, the result is %s', async (_, user, expected) => {
  AppCache.set({ LOGINUSERNAME: 'me' })
  const answer = Promise.withResolvers<Response>()
  bank.ask.mockReturnValue(answer.promise)
  const { form, close } = open({ page_title: 'Sample' })
  const submitted = form.submit()
  await vi.waitFor(() => expect(paths()).toEqual(['pay']))
  close()
  AppCache.set({ LOGINUSERNAME: user })
  answer.resolve(Response.json({ responseCode: 0, data: {} }))
  await submitted
  expect(alerts()).toEqual(expected)
})

test("after an agent has changed a customer's profile, the agent's own account loads", async () => {
  AppCache.set({ LOGINUSERNAME: 'agent' })
  const profile = { page_submit_configuration: { page_submit_url: 'adapter/v1/updateProfile' } }
  const { form } = open(profile, { userIdentifier: 'customer' })
  await form.submit()
  const asked = bank.ask.mock.calls.find(([url]) => String(url).endsWith('getUserAccount'))
  expect(JSON.parse(String(asked?.[1]?.body))).toMatchObject({ data: { userIdentifier: 'agent' } })
})

test.each([
  ['the same receipt shows it', 'FormScreenNewMMQR', 'success', []],
  ['an alert shows it over another screen', 'PassbookScreen', 'success', ['Sample Successful\n4,500.00 Ks']],
  ['an alert shows it to a user who has left', undefined, 'pending', ['Sample Successful\n4,500.00 Ks']],
] as const)('when a merchant is paid after the countdown, %s', async (_, front, status, expected) => {
  const answer = Promise.withResolvers<Response>()
  bank.ask.mockReturnValue(answer.promise)
  const toShop = { page_title: 'Sample', page_submit_configuration: { page_submit_url: 'adapter/v1/c2mtransfermmqr' } }
  const { payment, form, close, shown } = open(toShop, {}, merchantPayment)
  form.find('amount')?.set('4500')
  const submitted = form.submit()
  await vi.waitFor(() => expect(findOverlay('countdown')).toBeDefined())
  payment.back()
  closeOverlay(findOverlay('countdown')!.id, 'over')
  await submitted
  expect(shown()).toEqual(['pending'])

  vi.mocked(getCurrentRoute).mockReturnValue(front)
  if (!front) close()
  answer.resolve(Response.json({ responseCode: 0, data: {} }))
  await vi.waitFor(() => expect([shown(), alerts()]).toEqual([[status], expected]))
  expect(paths()).toEqual(['adapter/v1/c2mtransfermmqr'])
})

const byOtp = {
  flow_configuration: { authentication: { isOTP: true } },
  authentication_configuration: { verify_url: 'verify', ...otpFields },
}
const byGateway = { flow_configuration: { isPaymentGateway: { enabled: true, redirectUrlFrom: 'data.url' } } }

test.each([
  ['after the login has ended, the user reads that the payment is pending', false, ['Sample Pending\n500.00 Ks']],
  ['during the login, no alert opens', true, []],
])('if the payment gateway closes %s', async (_, KEY_IsLogin, expected) => {
  AppCache.set({ LOGINUSERNAME: 'me', KEY_IsLogin: true })
  onTestFinished(() => AppCache.set({ KEY_IsLogin: false }))
  bank.answer({ responseCode: 0, data: { url: 'https://card.test' } })
  const { form, close, shown } = open({
    page_title: 'Sample',
    ...byGateway,
    page_field_configuration: [{ row: [field('text', 'amount', { defaultValue: '500' })] }],
  })
  await form.submit()
  expect(shown()).toEqual(['form', 'gateway'])
  AppCache.set({ KEY_IsLogin })
  close()
  await new Promise(setImmediate) // alerts wait for those before them
  expect(alerts()).toEqual(expected)
})

/** The returned function ends the login, brings the app back from the background, and gives the alerts that then open. */
function moveToBackground() {
  const state = vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('background')
  const back = Promise.withResolvers<void>()
  vi.mocked(comeBack).mockReturnValue(back.promise)
  AppCache.set({ LOGINUSERNAME: 'me', KEY_IsLogin: true })
  onTestFinished(() => {
    state.mockRestore()
    AppCache.set({ KEY_IsLogin: false })
  })
  return async (close: () => void) => {
    await new Promise(setImmediate) // until the next view opens
    AppCache.set({ KEY_IsLogin: false })
    close()
    back.resolve()
    const seen: unknown[] = []
    do {
      seen.push(...alerts())
      closeOverlays()
      await new Promise((resolve) => setTimeout(resolve, 5)) // alerts wait for those before them
    } while (alerts().length > 0)
    return seen
  }
}

const sendMessage = (code: number) => (payment: ReturnType<typeof open>['payment']) =>
  payment.handleMessage(JSON.stringify({ action: 'PGUpdate', responseCode: code }), 'https://card.test')

test.each([
  ['a payment in the gateway is pending', () => {}, 'Pending'],
  ['the gateway has accepted a payment', sendMessage(0), 'Successful'],
  ['the gateway has refused a payment', sendMessage(1), 'Failed'],
])('a user who returns to the app after the login has ended reads once that %s', async (_, happen, end) => {
  const returnLate = moveToBackground()
  bank.answer({ responseCode: 0, data: { url: 'https://card.test' } })
  const { payment, form, close } = open({ page_title: 'Sample', ...byGateway })
  await form.submit()
  happen(payment)
  expect(await returnLate(close)).toEqual([`Sample ${end}`])
})

test('a user who returns to the app after the login has ended reads once that a merchant was paid late', async () => {
  const returnLate = moveToBackground()
  const answer = Promise.withResolvers<Response>()
  bank.ask.mockReturnValue(answer.promise)
  vi.mocked(getCurrentRoute).mockReturnValue('FormScreenNewMMQR')
  const toShop = { page_title: 'Sample', page_submit_configuration: { page_submit_url: 'adapter/v1/c2mtransfermmqr' } }
  const { form, close, shown } = open(toShop, {}, merchantPayment)
  const submitted = form.submit()
  await vi.waitFor(() => expect(findOverlay('countdown')).toBeDefined())
  closeOverlay(findOverlay('countdown')!.id, 'over')
  await submitted
  answer.resolve(Response.json({ responseCode: 0, data: {} }))
  await vi.waitFor(() => expect(shown()).toEqual(['success']))
  expect(await returnLate(close)).toEqual(['Sample Successful'])
})

test.each<[string, page: Loose, first: string[], answer: Loose, then: string[], expected: unknown[]]>([
  ['has sent an OTP', byOtp, ['form', 'otp'], { responseCode: 0, data: { transactionId: '7' } }, ['form', 'otp'], []],
  ['refuses to send an OTP', byOtp, ['form', 'otp'], { responseCode: 1, data: {} }, ['form'], [expect.any(String)]],
  [
    'opens the payment gateway',
    byGateway,
    ['pending'],
    { responseCode: 0, data: { url: 'https://pay.test' } },
    ['gateway'],
    [],
  ],
])(
  'when the bank %s after the countdown, the payment goes on from there',
  async (_, page, first, body, then, expected) => {
    const answer = Promise.withResolvers<Response>()
    bank.ask.mockReturnValueOnce(answer.promise)
    const toShop = { page_submit_configuration: { page_submit_url: 'adapter/v1/c2mtransfermmqr' }, ...page }
    const { payment, form, shown } = open(toShop, {}, merchantPayment)
    const submitted = form.submit()
    await vi.waitFor(() => expect(findOverlay('countdown')).toBeDefined())
    closeOverlay(findOverlay('countdown')!.id, 'over')
    await submitted
    expect(shown()).toEqual(first)
    const before = payment.views.get()
    answer.resolve(Response.json(body))
    await vi.waitFor(() => expect(payment.views.get()).not.toBe(before))
    expect([shown(), alerts()]).toEqual([then, expected])
    if (then.at(-1) !== 'otp') return
    await payment.send({ otp: '123456' })
    expect(JSON.parse(String(bank.ask.mock.lastCall?.[1]?.body))).toMatchObject({ data: { transactionId: '7' } })
    expect(shown()).toEqual(['success'])
  },
)

test.each([
  ['a shop clears what the user has typed for another one', merchantPayment, [undefined, undefined]],
  ['a person keeps the amount that the user has typed', usualPayment, [undefined, '4500']],
])('a QR code of %s', (_, kind, expected) => {
  const rows = [{ row: [field('text', 'name')] }, { row: [field('text', 'amount')] }]
  const { payment, form } = open({ page_field_configuration: rows }, {}, kind)
  form.find('name')?.set('Noodles')
  form.find('amount')?.set('4500')
  const small = createForm(pageOf([field('text', 'name', { defaultValue: 'City Bus' }), field('text', 'amount')]))
  payment.openScanner()
  payment.scanning.applyForm(small)
  expect(['name', 'amount'].map((name) => form.find(name)?.getState().options.updatedValue)).toEqual(expected)
})

test.each([
  ['stays open if it can send another OTP', { resend_url: 'again' }, ['form', 'otp']],
  ["closes if it can't, since the form sends the next OTP", {}, ['form']],
])('if the bank refuses a payment after a correct OTP, the page for the OTP %s', async (_, calls, expected) => {
  const { payment, form, shown } = open({
    flow_configuration: { authentication: { isOTP: true } },
    authentication_configuration: { generate_url: 'send', verify_url: 'check', ...calls, ...otpFields },
  })
  await form.submit()
  bank.ask.mockImplementation(async (url) =>
    Response.json({ responseCode: String(url).endsWith('pay') ? 1 : 0, data: {} }),
  )
  await payment.send({ otp: '123456' })
  expect([paths(), shown(), alerts()]).toEqual([['send', 'check', 'pay'], expected, [expect.any(String)]])
})

test("a payment that is waiting for a lookup isn't sent if the user opens the scanner", async () => {
  const { payment, form, shown } = open({
    page_field_configuration: [{ row: [field('text', 'to', { onBlurURL: 'check' })] }],
  })
  form.find('to')?.set('0925')
  const submitted = form.submit()
  payment.openScanner()
  await submitted
  expect([paths(), shown()]).toEqual([['check'], ['form', 'scanner']])
})

test("a shop's QR code opens no page until the bank's texts have loaded, which identify its own shops", async () => {
  onTestFinished(() => strings.use('en', {}))
  bank.answer('', { status: 503 })
  const { payment } = open({}, {}, merchantPayment)
  const isHandled = payment.scanning.handleCode(
    merchantCode('9900010000000051', object('62', object('02', '09250000005'))),
  )
  await vi.waitFor(() => expect(alerts()).toEqual([expect.stringMatching(/try again/)]))
  strings.use('en', { en: { 'common.mmqr.RIBinNumber': '990001' } })
  closeOverlay(findOverlay('alert')!.id, 'positive')
  await isHandled
  expect(vi.mocked(navigate).mock.calls).toMatchObject([['FormScreenNew', { page_id: 'CNEGR' }]])
})
