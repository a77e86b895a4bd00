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
/** Of a top-up, as the offers on home say. */
const DISCOUNT = 0.1
/** For selling the voucher of another company. */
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

/** To another user, who gets the whole amount. */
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

/** An agent hands out cash for what the customer's wallet pays. */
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

/** A product of another company, at its price alone. */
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

/** From elsewhere into the user's wallet. */
const load = (call: UserCall, service: string): Draft => ({
  service,
  remarks: '',
  legs: move(BANK, call.user.phone, 'EMONEY', amountIn(call)),
})

function cashIn(call: UserCall) {
  checkPin(call)
  return load(call, 'CASH_IN')
}

/** What each page pays for, by its id. */
export const drafts: Readonly<Record<string, (call: UserCall) => Draft>> = {
  OUOBX: transfer('P2P_TRANSFER'),
  GUH0B: purchase('P2P_TRANSFER'),
  IM8R1: cashIn,
  G9I6Z: cashIn,
  J9Y6D: transfer('CASH_OUT'),
  CSHOC: cashOutForCustomer,
  TOPUP: purchase('TOP_UP', DISCOUNT),
  BILLS: purchase('BILL_PAYMENT'),
  VOUCH: purchase('EVOUCHER_SALES'),
  DF8JP: sale('EVOUCHER_SALES', VOUCHER_FEE),
  R21M3: sale('TV_SUBSCRIPTION'),
  CBOP2: sale('TV_SUBSCRIPTION'),
  FLW01: purchase('BUS_TICKET'),
  FLW03: transfer('PAYMENT_REQUEST', 0),
  FLW05: transfer('CASH_IN', 0),
  XZZ8R: purchase('RED_PACKET'),
  CARDL: (call) => load(call, 'CARD_LOAD'),
}

const lineOf = (unit: Unit, { legs }: Draft, { phone }: User) => {
  const leg = legs.find(({ owner, unit: moved }) => owner === phone && moved === unit)
  return leg ? [{ 'Transaction Unit': unit, 'Unit Amount': String(major(Math.abs(leg.amount))) }] : []
}

/** What the bank tells of a payment, before it and after it. */
export const summaryOf = ({ bank, user, data }: UserCall, transactionId: string, draft: Draft) => ({
  transactionId,
  name: bank.users.find(({ phone }) => phone === data.mobile)?.name,
  'Summary of Transaction Details': (['EMONEY', 'FEES', 'DISCOUNT'] as const).flatMap((unit) =>
    lineOf(unit, draft, user),
  ),
})

/** What is left in the user's wallets. */
const balancesOf = ({ ledger }: Bank, { phone, wallets }: User) =>
  wallets.map(([wallet]) => ({ pouchExternalId: wallet, 'updated balance': major(ledger.balance(phone, wallet)) }))

/** Moves the money. */
export function pay(call: UserCall, draft: Draft, id = call.bank.newId()) {
  const { bank, user } = call
  bank.ledger.post({ ...draft, id, at: new Date() })
  return { ...summaryOf(call, id, draft), ...(bank.switches.tellsBalance && { balanceData: balancesOf(bank, user) }) }
}

/** Payments that wait for a code or for another company, by their id. */
const waiting = new WeakMap<Bank, Map<unknown, { draft: Draft; session: Session }>>()

export function hold({ bank, session }: UserCall, draft: Draft) {
  const id = bank.newId()
  waiting.set(bank, (waiting.get(bank) ?? new Map<unknown, never>()).set(id, { draft, session }))
  return id
}

/** The id of the last payment that this login has left waiting. */
export const findWaiting = ({ bank, session }: UserCall) =>
  Array.from(waiting.get(bank) ?? []).findLast(([, held]) => held.session === session)?.[0]

/** Gives a waiting payment out of hand, once. */
export function takeWaiting(bank: Bank, id: unknown): Draft {
  const held = waiting.get(bank)?.get(id)
  if (!held) throw unexpected('-120066', 'transactionId', 'that of a waiting payment', id)
  waiting.get(bank)?.delete(id)
  return held.draft
}

/** What was answered to payments that are posted, by their payer and id. */
const answers = new WeakMap<Bank, Map<string, Answer>>()

/**
 * When a kept connection drops, browsers and phones send a request again by themselves. One that has paid gets its first
 * answer, and pays no more.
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
