import { isWallet } from '@/core/money/amounts'
import { ZERO } from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import { parseDecimal } from '@/core/values/decimal'
import { getValueUsingKey } from '@/core/values/paths'
import { asText } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { isAmount, isWording } from '@/forms/page/inputs/text'
import type { ApiResponse } from '@/network/types'
import { heldAmount, readAmount, readCharge } from '@/store/bindings'
import type { Transaction } from './types'

const atLeastZero = (amount: Amount) => (amount.gt(0) ? amount : ZERO)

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
export function totalWithCharges({ amount, deductAmount, ...parts }: Parts): Amount | undefined {
  const [fee, discount] = [readCharge(parts.fee), readCharge(parts.discount)]
  if (!amount || !fee || !discount) return undefined
  const charges = atLeastZero(fee).minus(atLeastZero(discount))
  return deductAmount ? amount.plus(charges) : amount.minus(charges)
}

/** Whether the bank would get something in place of the amount that nobody can read, such as a label's "-". */
export const hasUnreadableAmount = ({ amount }: Readonly<Record<string, unknown>>) => readCharge(amount) === undefined

type Payment = Readonly<{
  transaction: Pick<Transaction, 'request' | 'charges' | 'isQuantityIncluded' | 'addedAmounts'>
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
  const { request, charges, addedAmounts = [] } = payment.transaction
  if (isEmpty(request.amount) && addedAmounts.length === 0) return undefined
  const amounts = [amountTimesQuantity(payment), ...addedAmounts.map((name) => readAmount(readOwn(request, name)))]
  const amount = amounts.reduce((sum, one) => one && sum?.plus(one), ZERO)
  return totalWithCharges({ amount, fee: charges.fees, discount: charges.discount, deductAmount: payment.deductAmount })
}

/** What is left in the wallet once the payment has gone through. */
export function balanceAfter(balance: Amount, payment: Payment) {
  const total = walletChange(payment)
  return total && atLeastZero(payment.deductAmount ? balance.minus(total) : balance.plus(total))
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
export function readUntrustedValue(name: string, value: unknown) {
  const text = asText(value ?? '')
  if (!isAmount(name) || isWording({ name }, text)) return value
  if (/\p{Cf}/u.test(text) || !readAmount(value)?.gt(0)) return undefined
  // Zeros in front would push the number out of its field.
  return heldAmount(text)?.replace(/^0+(?=\d)/, '')
}
