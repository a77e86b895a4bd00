import { isWallet } from '@/core/money/amounts'
import { ZERO } from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import { parseDecimal } from '@/core/values/decimal'
import { getValueUsingKey } from '@/core/values/paths'
import { asText } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { sameValue } from '@/forms/page/choices'
import { isAmount, isWording } from '@/forms/page/inputs/text'
import type { SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import { heldAmount, readAmount, readCharge } from '@/store/bindings'
import type { Transaction } from './types'

const orNothing = (amount: Amount) => (amount.gt(0) ? amount : ZERO)

type Parts = Readonly<{
  amount: Amount | undefined
  fee: unknown
  discount: unknown
  /** Whether the wallet pays. Otherwise money comes in. */
  deductAmount: boolean
}>

/**
 * The one sum of a payment. Who pays gives the amount and the fee, less the discount; who is paid gets the amount less the
 * fee, with the discount added. Nothing if a part can't be read: the rest would pass for the whole.
 */
export function sumOf({ amount, deductAmount, ...parts }: Parts): Amount | undefined {
  const [fee, discount] = [readCharge(parts.fee), readCharge(parts.discount)]
  if (!amount || !fee || !discount) return undefined
  const charges = orNothing(fee).minus(orNothing(discount))
  return deductAmount ? amount.plus(charges) : amount.minus(charges)
}

/** A request has each picked item beside its value. */
const isPickedCode = (request: SavedData, value: unknown) =>
  /\p{L}/u.test(asText(value)) &&
  Object.entries(request).some(([name, item]) => name.endsWith('Data') && sameValue(readOwn(item, 'value'), value))

/**
 * Whether the bank would get something in place of the amount that nobody can read, such as a label's "-". An offer that the
 * user has picked may have a code of the bank's there, such as "MB500". `requests` are those that the amount may come from.
 */
export const hasNoAmount = (amount: unknown, requests: readonly SavedData[]) =>
  readCharge(amount) === undefined && !requests.some((request) => isPickedCode(request, amount))

type Payment = Readonly<{
  transaction: Pick<Transaction, 'request' | 'charges' | 'isQuantityIncluded' | 'added'>
  deductAmount: boolean
}>

/** The amount, as many times as the user pays for it. Without one, it is 0. */
export function amountTimesQuantity({
  transaction: { request, isQuantityIncluded },
  deductAmount,
}: Payment): Amount | undefined {
  const amount = readCharge(request.amount)
  if (!amount || !deductAmount || isQuantityIncluded || isEmpty(request.quantity)) return amount
  const quantity = parseDecimal(request.quantity)
  return quantity && (quantity.gt(0) ? amount.times(quantity) : amount)
}

/** What leaves the wallet, or comes into it, all told. Nothing if the form names no price: only the bank knows it then. */
export function walletChange(payment: Payment) {
  const { request, charges, added = [] } = payment.transaction
  if (isEmpty(request.amount) && added.length === 0) return undefined
  const amounts = [amountTimesQuantity(payment), ...added.map((name) => readAmount(readOwn(request, name)))]
  const amount = amounts.reduce((sum, one) => one && sum?.plus(one), ZERO)
  return sumOf({ amount, fee: charges.fees, discount: charges.discount, deductAmount: payment.deductAmount })
}

/** What is left in the wallet once the payment has gone through. */
export function balanceAfter(balance: Amount, payment: Payment) {
  const total = walletChange(payment)
  return total && orNothing(payment.deductAmount ? balance.minus(total) : balance.plus(total))
}

/** What a wallet holds, by an answer that lists the wallets; nothing if the bank doesn't say. */
export function walletBalance(answer: ApiResponse | null | undefined, walletId: string, member = 'unusedValueMajor') {
  const wallets = getValueUsingKey('data.balanceData', answer)
  const wallet = Array.isArray(wallets) ? (wallets as unknown[]).find((one) => isWallet(one, walletId)) : undefined
  return readAmount(readOwn(wallet, member))
}

/**
 * What a code, a link or a message asks for in a field of this name. An amount with signs that nobody sees counts as none,
 * like any other odd one, and so does 0: nobody could pay or change it.
 */
export function askedValue(name: string, value: unknown) {
  const text = asText(value ?? '')
  if (!isAmount(name) || isWording({ name }, text)) return value
  if (/\p{Cf}/u.test(text) || !readAmount(value)?.gt(0)) return undefined
  // Zeros in front would push the number out of its field.
  return heldAmount(text)?.replace(/^0+(?=\d)/, '')
}
