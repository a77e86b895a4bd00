import type { Answer } from './answer.ts'
import type { Bank } from './bank.ts'
import { findProduct } from './pages/vouchers.ts'
import { hundredths, major } from './format.ts'
import { BANK, move } from './ledger.ts'
import type { Posting, Unit } from './ledger.ts'
import { Refusal, unexpected } from './refusal.ts'
import type { UserCall } from './row.ts'
import type { Session } from './sessions.ts'
import { servesCustomers } from './users.ts'
import type { User } from './users.ts'

/** A payment that isn't posted yet. */
export type Draft = Omit<Posting, 'id' | 'at'>

const FEE = 20_00
/** For a top-up. The offers on home name the same discount. */
const DISCOUNT = 0.1
/** For a voucher of another company. */
export const VOUCHER_FEE = 50_00

export function amountIn({ data }: UserCall) {
  const amount = hundredths(data.amount)
  if (!amount) throw unexpected('7002', 'amount', 'more than 0 with two decimals at most', data.amount)
  return amount
}

export function findReceiver({ bank, user, data }: UserCall): User {
  const receiver = bank.users.find(({ phone }) => phone === data.mobile)
  if (!receiver) throw unexpected('-120029', 'mobile', 'the number of a user', data.mobile)
  if (receiver === user) throw new Refusal('-120024', 'mobile: expected somebody else, came the sender')
  if (!receiver.wallets.some(([wallet]) => wallet === 'EMONEY')) {
    throw new Refusal('-120012', `mobile: expected a user with a wallet, came ${receiver.name}`)
  }
  return receiver
}

export function checkPin({ user, data }: UserCall) {
  if (data.transactionPin !== user.transactionPin)
    throw new Refusal('-120083', 'transactionPin: expected the right one')
}

/** Sends money to another user. The sender pays the fee on top. */
export const transfer =
  (service: string, fee = FEE) =>
  (call: UserCall) => {
    const { user, data } = call
    const [amount, receiver] = [amountIn(call), findReceiver(call)]
    checkPin(call)
    const legs = move(user.phone, receiver.phone, 'EMONEY', amount)
    return {
      service,
      remarks: typeof data.remarks === 'string' ? data.remarks : '',
      legs: fee ? [...legs, ...move(user.phone, BANK, 'FEES', fee)] : legs,
    }
  }

/** The customer's wallet pays an agent, who hands out the cash. */
function cashOutForCustomer(call: UserCall): Draft {
  if (!servesCustomers(call.user)) throw new Refusal('-121000', `${call.user.name} serves no customers`)
  const [amount, customer] = [amountIn(call), findReceiver(call)]
  checkPin(call)
  const legs = [...move(customer.phone, call.user.phone, 'EMONEY', amount), ...move(customer.phone, BANK, 'FEES', FEE)]
  return { service: 'CASH_OUT', remarks: '', legs }
}

export const purchase =
  (service: string, discount = 0) =>
  (call: UserCall) => {
    const { phone } = call.user
    const amount = amountIn(call)
    const legs = move(phone, BANK, 'EMONEY', amount)
    const back = Math.round(amount * discount)
    checkPin(call)
    return { service, remarks: '', legs: back ? [...legs, ...move(BANK, phone, 'DISCOUNT', back)] : legs }
  }

/** Sells a product of another company, for its exact price. */
const sale =
  (service: string, fee = 0) =>
  (call: UserCall) => {
    const { data, user } = call
    const product = findProduct(data.productId)
    if (!product) throw unexpected('7002', 'productId', 'that of a product', data.productId)
    if (data.amount !== product.ProductAmount) throw unexpected('7002', 'amount', product.ProductAmount, data.amount)
    const draft = purchase(service)(call)
    return fee ? { ...draft, legs: [...draft.legs, ...move(user.phone, BANK, 'FEES', fee)] } : draft
  }

/** Moves money from outside the bank into the user's wallet. */
const load = (call: UserCall, service: string): Draft => ({
  service,
  remarks: '',
  legs: move(BANK, call.user.phone, 'EMONEY', amountIn(call)),
})

function cashIn(call: UserCall) {
  checkPin(call)
  return load(call, 'CASH_IN')
}

/** The payment that each page makes, by the page's id. */
export const drafts: Readonly<Record<string, (call: UserCall) => Draft>> = {
  OUOBX: transfer('P2P_TRANSFER'),
  GUH0B: purchase('P2P_TRANSFER'),
  IM8R1: cashIn,
  G9I6Z: cashIn,
  J9Y6D: transfer('CASH_OUT'),
  CSHOC: cashOutForCustomer,
  TOPUP: purchase('TOP_UP', DISCOUNT),
  BILLS: purchase('BILL_PAYMENT'),
  BILLF: purchase('BILL_PAYMENT'),
  SCHLP: purchase('BILL_PAYMENT'),
  INVPY: transfer('BILL_PAYMENT', 0),
  VOUCH: purchase('EVOUCHER_SALES'),
  DF8JP: sale('EVOUCHER_SALES', VOUCHER_FEE),
  R21M3: sale('TV_SUBSCRIPTION'),
  CBOP2: sale('TV_SUBSCRIPTION'),
  FLW01: purchase('BUS_TICKET'),
  FLW03: transfer('PAYMENT_REQUEST', 0),
  FLW05: transfer('CASH_IN', 0),
  FLW06: purchase('BILL_PAYMENT'),
  XZZ8R: purchase('RED_PACKET'),
  CARDL: (call) => load(call, 'CARD_LOAD'),
}

const lineOf = (unit: Unit, { legs }: Draft, { phone }: User) => {
  const leg = legs.find(({ owner, unit: moved }) => owner === phone && moved === unit)
  return leg ? [{ 'Transaction Unit': unit, 'Unit Amount': String(major(Math.abs(leg.amount))) }] : []
}

/** The bank's summary of a payment. It is the same before the payment and after it. */
export const summaryOf = ({ bank, user, data }: UserCall, transactionId: string, draft: Draft) => ({
  transactionId,
  name: bank.users.find(({ phone }) => phone === data.mobile)?.name,
  'Summary of Transaction Details': (['EMONEY', 'FEES', 'DISCOUNT'] as const).flatMap((unit) =>
    lineOf(unit, draft, user),
  ),
})

const balancesOf = ({ ledger }: Bank, { phone, wallets }: User) =>
  wallets.map(([wallet]) => ({ pouchExternalId: wallet, 'updated balance': major(ledger.balance(phone, wallet)) }))

/** Posts the payment, which moves the money. */
export function pay(call: UserCall, draft: Draft, id = call.bank.newId()) {
  const { bank, user } = call
  bank.ledger.post({ ...draft, id, at: new Date() })
  return {
    ...summaryOf(call, id, draft),
    ...(bank.switches.sendsNewBalance && { balanceData: balancesOf(bank, user) }),
  }
}

/** Payments that wait for an OTP or for another company, by their id. */
const waiting = new WeakMap<Bank, Map<unknown, { draft: Draft; session: Session }>>()

export function hold({ bank, session }: UserCall, draft: Draft) {
  const id = bank.newId()
  waiting.set(bank, (waiting.get(bank) ?? new Map<unknown, never>()).set(id, { draft, session }))
  return id
}

/** The id of this login's last waiting payment. */
export const findWaiting = ({ bank, session }: UserCall) =>
  Array.from(waiting.get(bank) ?? []).findLast(([, held]) => held.session === session)?.[0]

/** Returns a waiting payment and removes it, so that it is paid only once. */
export function takeWaiting(bank: Bank, id: unknown): Draft {
  const held = waiting.get(bank)?.get(id)
  if (!held) throw unexpected('-120066', 'transactionId', 'that of a waiting payment', id)
  waiting.get(bank)?.delete(id)
  return held.draft
}

/** The answers to posted payments, by their payer and id. */
const answers = new WeakMap<Bank, Map<string, Answer>>()

/**
 * Browsers and phones repeat a request by themselves if a kept connection drops. A repeated payment gets its first
 * answer, and moves no money.
 */
export const payOnce =
  (answer: (call: UserCall) => Answer, id = 'requestTransactionId') =>
  (call: UserCall): Answer => {
    const { bank, user, data } = call
    if (data[id] === undefined) return answer(call)
    const name = JSON.stringify([user.phone, data[id]])
    const posted = answers.get(bank) ?? new Map<string, Answer>()
    const first = posted.get(name) ?? answer(call)
    answers.set(bank, posted.set(name, first))
    return first
  }
