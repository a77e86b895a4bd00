import { isWallet } from '@/core/money/amounts'
import { ZERO } from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import { parseDecimal } from '@/core/values/decimal'
import { getValueUsingKey } from '@/core/values/paths'
import { asText } from '@/core/values/convert'
import { parseArray, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { isAmount } from '@/forms/page/inputs/text'
import { requestKey } from '@/forms/page/requestKey'
import type { ApiResponse } from '@/network/types'
import { heldAmount, readAmount, readCharge } from '@/store/bindings'
import type { Transaction } from './types'

const atLeastZero = (amount: Amount) => (amount.gt(0) ? amount : ZERO)

type Parts = Readonly<{
  amount: Amount | undefined
  fee: unknown
  discount: unknown
  /** Whether the wallet pays. Otherwise it receives the money. */
  deductAmount: boolean
}>

/**
 * The total of a payment. The payer pays the amount plus the fee, minus the discount; the payee gets the amount minus
 * the fee, plus the discount. Returns nothing if one of them can't be read, since the rest would look like the total.
 */
export function totalWithCharges({ amount, deductAmount, ...parts }: Parts): Amount | undefined {
  const [fee, discount] = [readCharge(parts.fee), readCharge(parts.discount)]
  if (!amount || !fee || !discount) return undefined
  const charges = atLeastZero(fee).minus(atLeastZero(discount))
  return deductAmount ? amount.plus(charges) : amount.minus(charges)
}

/** Reads an amount of a request. If the user has ticked several items, it is the sum of their prices. */
export function readRequestAmount(value: unknown): Amount | undefined {
  const [first, ...others] = parseArray(value).map(readAmount)
  return others.reduce((sum, one) => one && sum?.plus(one), first)
}

type Payment = Readonly<{
  transaction: Pick<Transaction, 'request' | 'charges' | 'isQuantityIncluded' | 'addedAmounts'>
  deductAmount: boolean
}>

/** The amount, times the quantity that the user buys. A missing amount counts as 0. */
export function amountTimesQuantity({
  transaction: { request, isQuantityIncluded },
  deductAmount,
}: Payment): Amount | undefined {
  const amount = isEmpty(request.amount) ? ZERO : readRequestAmount(request.amount)
  if (!amount || !deductAmount || isQuantityIncluded || isEmpty(request.quantity)) return amount
  const quantity = parseDecimal(request.quantity)
  return quantity && (quantity.gt(0) ? amount.times(quantity) : amount)
}

/** Whether the form has an amount. Otherwise, only the bank knows the price. */
export const hasPrice = ({ request, addedAmounts = [] }: Pick<Transaction, 'request' | 'addedAmounts'>) =>
  !isEmpty(request.amount) || addedAmounts.length > 0

/** The total that leaves the wallet, or comes into it. Returns nothing if the form has no amount. */
export function walletChange(payment: Payment) {
  const { request, charges, addedAmounts = [] } = payment.transaction
  if (!hasPrice(payment.transaction)) return undefined
  const amounts = [
    amountTimesQuantity(payment),
    ...addedAmounts.map((name) => readRequestAmount(readOwn(request, name))),
  ]
  const amount = amounts.reduce((sum, one) => one && sum?.plus(one), ZERO)
  return totalWithCharges({ amount, fee: charges.fees, discount: charges.discount, deductAmount: payment.deductAmount })
}

/** The balance of the wallet after the payment. Returns nothing if the wallet can't pay it. */
export function balanceAfter(balance: Amount, payment: Payment) {
  const total = walletChange(payment)
  const left = total && (payment.deductAmount ? balance.minus(total) : balance.plus(total))
  return left?.gte(0) ? left : undefined
}

/** Reads the balance of one wallet from an answer that lists the wallets. Returns nothing if the wallet isn't in it. */
export function walletBalance(answer: ApiResponse | null | undefined, walletId: string, member = 'unusedValueMajor') {
  const wallets = getValueUsingKey('data.balanceData', answer)
  const wallet = Array.isArray(wallets) ? (wallets as unknown[]).find((one) => isWallet(one, walletId)) : undefined
  return readAmount(readOwn(wallet, member))
}

/** "amountInWords" or "amountNote" is a text about an amount, and can have any value. */
const isWording = (name: string, value: string) => /amount./i.test(requestKey(name)) && /\p{L}/u.test(value)

/**
 * Reads the value that a QR code, a link or a message gives for a field. Returns nothing for an amount that is 0, can't
 * be read or has invisible characters, since the user could neither pay nor correct it.
 */
export function readUntrustedValue(name: string, value: unknown) {
  const text = asText(value ?? '')
  if (!isAmount(name) || isWording(name, text)) return value
  if (/\p{Cf}/u.test(text) || !readAmount(value)?.gt(0)) return undefined
  // Many leading zeros would push the number out of the visible part of its field. Shop codes may write "4500.", but banks
  // may refuse a point at the end.
  return heldAmount(text)?.replace(/^0+(?=\d)|\.$/g, '')
}
