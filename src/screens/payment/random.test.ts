import { beforeAll, expect, test, vi } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import type { Acts, Choose, Random } from '@/core/values/random.testing'
import { fillPage } from '@/banking/payment/fillPage'
import { paymentPage } from '@/banking/payment/samples.testing'
import { createForm } from '@/forms/open/createForm'
import { field } from '@/forms/open/samples.testing'
import { closeOverlay, closeOverlays, findOverlay } from '@/navigation/overlays/overlayStack'
import { readParams } from '@/navigation/routes'
import { stubBank } from '@/network/stubBank.testing'
import type { say } from '@/platform/screen/announce'
import { openStore } from '@/store/openStore'
import { createPayment } from './createPayment'
import { createPaymentKeys } from './createPaymentKeys'
import { usualPayment } from './kind'

vi.mock(import('@/platform/screen/announce'), async (original) => ({ ...(await original()), say: vi.fn<typeof say>() }))

const bank = stubBank()
beforeAll(() => openStore(() => {}))

type Data = Readonly<Record<string, string | undefined>>

/** What a page can configure. Without "generate", the submit sends the OTP; without "verify", it checks the OTP. */
const features = [
  'OTP',
  'generate',
  'verify',
  'OTP first',
  'page',
  'dialog',
  'question',
  'before submit',
  'card',
  'resend',
  'no PIN',
  'next page',
] as const
type Feature = (typeof features)[number]

/** Often a page that only looks something up, such as a bill, and leads to the page that pays. */
const drawFeatures = ({ below, pick }: Random): readonly Feature[] =>
  below(8) === 0 ? ['no PIN', 'next page'] : features.filter(() => pick([true, false]))
/** Without these, a page that leads on pays nothing. */
const consents = ['OTP', 'page', 'dialog', 'question', 'card'] as const

function pageOf(drawn: readonly Feature[]) {
  const has = (feature: Feature) => drawn.includes(feature)
  return paymentPage({
    page_field_configuration: [
      { row: [field('hidden', 'requestTransactionId', { responseBindFrom: 'requestTransactionId' })] },
      { row: [field('text', 'amount')] },
      { row: has('no PIN') ? [] : [field('text', 'pin', { type: 'password', required: true })] },
    ],
    page_submit_configuration: {
      page_submit_url: 'pay',
      ...(has('before submit') && { before_submit_url: 'fees' }),
      ...(has('next page') && {
        isDirectSuccessScreen: true,
        page_submit_on_mobile_success_url: 'FormScreenNew?page_id=PAY01',
      }),
    },
    flow_configuration: {
      displayOTPAfterSubmit: has('OTP first'),
      isConfirm: { isPage: has('page'), isDialog: has('dialog') },
      confirmDialog: { enabled: has('question'), message: 'Sure?' },
      isPaymentGateway: { enabled: has('card'), redirectUrlFrom: 'data.url' },
      authentication: { isOTP: has('OTP') },
    },
    confirm_configuration: { displayTransactionQR: true },
    receipt_configuration: { displayTransactionQR: true },
    authentication_configuration: {
      ...(has('generate') && { generate_url: 'generate' }),
      ...(has('verify') && { verify_url: 'verify' }),
      ...(has('resend') && { resend_url: 'resend' }),
      page_field_configuration: [{ row: [field('otp', 'otp')] }],
    },
  })
}

/** A request that the bank refuses or never gets, or whose answer gets lost. */
const troubles = ['refused', 'wrong PIN', 'not received', 'answer lost'] as const
type Trouble = Readonly<{ call: number; kind: (typeof troubles)[number] }>

type Order = Readonly<{ id: string | undefined; amount: string | undefined }>

async function play(drawn: readonly Feature[], choose: Choose) {
  const has = (feature: Feature) => drawn.includes(feature)
  const isLookup = has('no PIN') && has('next page') && !consents.some(has)
  let fault: string | undefined

  const configured = pageOf(drawn)
  const keys = createPaymentKeys()
  const page = () => fillPage(configured, { requestTransactionId: keys.next.get() })
  const payment = createPayment(page(), readParams('FormScreenNew', {}), usualPayment, () => {}, keys)
  const form = createForm(page(), { onSubmit: payment.submit, confirmationLines: payment.confirmationLines })
  const closeForm = form.open()
  const update = () => payment.setState({ page: page(), form, savedData: {} })
  update()
  const close = payment.open()
  keys.next.onChange(() => {
    form.replace(page())
    update()
  })
  const top = () => payment.views.get().at(-1)

  const paid: Order[] = []
  /** By its id, the bank takes a changed order for a repetition of the first one. */
  const amounts = new Map<string | undefined, string | undefined>()
  /** The OTPs that can still be used, by the transaction ids that came with them. */
  const otps = new Map<string | undefined, Order & Readonly<{ otp: string }>>()
  const oldPins = new Set<string>()
  let cardOrder: Order | undefined
  let lastOtp = ''
  let count = 0
  let trouble: Trouble | undefined
  let calls = 0

  function pay(order: Order) {
    if (paid.some(({ id }) => id === order.id)) fault ??= 'An order is paid twice'
    paid.push(order)
    return {}
  }
  function finish(order: Order, pin?: string) {
    if (pin) oldPins.add(pin)
    if (isLookup) return {}
    if (!has('card')) return pay(order)
    cardOrder = order
    return { url: 'https://card.test/' }
  }
  function sendOtp(order: Order) {
    lastOtp = `otp ${++count}`
    const transactionId = `transaction ${count}`
    otps.set(transactionId, { ...order, otp: lastOtp })
    return { transactionId }
  }
  /** Returns the order that the OTP was sent for. Each OTP can be used once. */
  function checkOtp({ transactionId, otp }: Data) {
    const order = otps.get(transactionId)
    if (order?.otp !== otp) return undefined
    otps.delete(transactionId)
    return order
  }
  /** Returns the data of the bank's answer, or nothing if it refuses the request. */
  function handle(path: string, data: Data) {
    const id = data.requestTransactionId
    if (path === 'fees') return {}
    if (path === 'generate') return sendOtp({ id, amount: data.amount })
    if (path === 'resend') {
      // Only the newest OTP of an order counts.
      for (const [transactionId, order] of otps) if (order.id === id) otps.delete(transactionId)
      return sendOtp({ id, amount: amounts.get(id) ?? data.amount })
    }
    if (path === 'verify') {
      const checked = checkOtp(data)
      return checked && (has('generate') ? {} : finish(checked))
    }
    const sendsOtp = has('OTP') && !has('generate') && data.otp === undefined
    if (has('OTP') && !has('verify') && !sendsOtp && checkOtp(data)?.amount !== data.amount) return undefined
    const order = { id, amount: amounts.get(id) ?? data.amount }
    amounts.set(id, order.amount)
    return sendsOtp ? sendOtp(order) : finish(order, data.pin)
  }
  bank.ask.mockImplementation(async (url, init) => {
    const { data } = JSON.parse(String(init?.body)) as { data: Data }
    await new Promise((done) => setImmediate(done))
    const kind = ++calls === trouble?.call ? trouble.kind : undefined
    if (kind === 'not received') return new Response('', { status: 502 })
    if (data.pin && oldPins.has(data.pin)) fault ??= 'A PIN that was wrong or has paid is sent again'
    if (kind === 'wrong PIN' && data.pin) oldPins.add(data.pin)
    const isRefused = kind === 'refused' || kind === 'wrong PIN'
    const answer = isRefused ? undefined : handle(String(url).replace(/.*\//, ''), data)
    if (kind === 'answer lost') return new Response('', { status: 502 })
    const errCode = kind === 'wrong PIN' && data.pin ? '-120083' : '-120008'
    return Response.json(answer ? { responseCode: 0, data: answer } : { responseCode: 1, errCode, data: {} })
  })

  /** Agrees to all dialogs until nothing is running any more. */
  async function settle() {
    for (let quiet = 0; quiet < 3; quiet++) {
      const alert = findOverlay('alert')
      if (alert) closeOverlay(alert.id, 'positive')
      if (alert || payment.isBusy()) quiet = 0
      await new Promise((done) => setImmediate(done))
    }
  }
  let agreedAmount: string | undefined
  async function run(act: () => unknown, next?: Trouble) {
    trouble = next
    calls = 0
    const before = paid.length
    void act()
    await settle()
    const view = top()
    const status = view?.name === 'receipt' ? view.status : undefined
    const [order, second] = paid.slice(before)
    if (second) fault ??= 'One press pays twice'
    if (order && order.amount !== agreedAmount) fault ??= `"${order.amount}" is paid, and not "${agreedAmount}"`
    if (order && status !== 'success' && status !== 'pending')
      fault ??= `After a payment, the user sees "${view?.name}"`
    if (!order && status === 'success') fault ??= 'The user sees "success", and nothing is paid'
    if (isLookup && status) fault ??= `A lookup ends with a receipt: "${status}"`
  }

  function next(amount: string) {
    agreedAmount = amount
    form.find('amount')?.set(amount)
    form.find('pin')?.set(`pin ${++count}`)
    return form.submit()
  }
  const payByCard = () => {
    pay(cardOrder!)
    payment.handleMessage(JSON.stringify({ action: 'PGUpdate', responseCode: 0 }), 'https://card.test')
  }
  /** The acts of the user in the top view, each also with trouble. */
  function forward(): Acts {
    const acts: Readonly<Record<string, Readonly<Record<string, () => unknown>>>> = {
      form: { 'pay 100': () => next('100'), 'pay 200': () => next('200') },
      confirm: { confirm: () => payment.send() },
      otp: {
        'send the OTP': () => payment.send({ otp: lastOtp }),
        'send a wrong OTP': () => payment.send({ otp: '?' }),
        ...(has('resend') && { 'request another OTP': () => payment.resend() }),
      },
      gateway: { 'pay by card': payByCard },
    }
    const usual = Object.entries(acts[top()?.name ?? ''] ?? {})
    const possible = [1, 2, 3].flatMap((call) => troubles.map((kind) => ({ call, kind })))
    return new Map(
      usual.flatMap(([name, act]) => [
        [name, () => run(act)] as const,
        ...possible.map((one) => [`${name}, request ${one.call}: ${one.kind}`, () => run(act, one)] as const),
      ]),
    )
  }
  const back = (): Acts => new Map(top()?.name === 'form' ? [] : [['go back', () => run(payment.back)]])
  while (!fault && top()?.name !== 'receipt') {
    const act = choose([forward(), forward(), back()].filter(({ size }) => size > 0))
    if (!act) break
    await act()
  }
  close()
  closeForm()
  closeOverlays()
  return fault
}

/** SEEDS=20000 tries more payments than usual. */
const seeds = Number(process.env.SEEDS ?? 500)

test('whatever a page asks for, a payment is made once, as agreed, and with a new PIN', async () => {
  const faults = await findFaults(seeds, (random) => ({ parts: drawFeatures(random), play }))
  expect(faults).toBe('')
})
