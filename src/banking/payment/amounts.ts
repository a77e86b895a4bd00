import type Big from 'big.js'
import { isWallet, toDecimal } from '@/core/money/amounts'
import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import type { ApiResponse } from '@/network/types'
import type { Charges, Transaction } from './types'

const zero = toDecimal(0)!
/** What can't be read counts as 0. */
export const amountOf = (value: unknown) => toDecimal(value) ?? zero
const orNothing = (amount: Big) => (amount.gt(0) ? amount : zero)

/** What a payment costs beside its amount. Below zero if the discount is larger than the fee. */
export const chargesOf = ({ fees, discount }: Charges) => orNothing(amountOf(fees)).minus(orNothing(amountOf(discount)))

type Payment = Pick<Transaction, 'request' | 'charges' | 'isPriceOfAll'>

/** The amount, as many times as the user asked for it. */
export function paymentOf({ request, isPriceOfAll }: Payment) {
  const [amount, quantity] = [amountOf(request.amount), amountOf(request.quantity)]
  return amount.gt(0) && quantity.gt(0) && !isPriceOfAll ? amount.times(quantity) : amount
}

type Sum = Readonly<{
  transaction: Payment
  /** Whether the wallet pays. Otherwise it gets the amount, once, and pays the charges. */
  deductAmount: boolean
}>

/** What leaves the wallet, or comes into it, all told. */
export const totalOf = ({ transaction, deductAmount }: Sum) =>
  deductAmount
    ? paymentOf(transaction).plus(chargesOf(transaction.charges))
    : amountOf(transaction.request.amount).minus(chargesOf(transaction.charges))

/** What is left in the wallet once the payment has gone through. */
export const balanceAfter = (balance: Big, sum: Sum) =>
  orNothing(sum.deductAmount ? balance.minus(totalOf(sum)) : balance.plus(totalOf(sum)))

/** What a wallet holds, by an answer that lists the wallets; nothing if the bank doesn't say. */
export function walletBalance(answer: ApiResponse | null | undefined, walletId: string, member = 'unusedValueMajor') {
  const wallets = getValueUsingKey('data.balanceData', answer)
  const wallet = Array.isArray(wallets) ? (wallets as unknown[]).find((one) => isWallet(one, walletId)) : undefined
  return toDecimal(readOwn(wallet, member))
}
