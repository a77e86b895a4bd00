import { ZERO } from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import { toFixedPoint } from '@/core/values/decimal'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isNoCharge } from '@/banking/payment/steps/readCharges'
import { getPrecision, readAmount, readCharge } from '@/store/bindings'
import type { Product } from './levels'

/** The names are those that the payment's page reads. Undefined if the price is zero or unknown. */
type Price = Readonly<{ ProductAmount: string; ProductAmountWithFee?: string }> | undefined

const write = (amount: Amount) => toFixedPoint(amount, getPrecision())
const isFree = (amount: Amount) => Number(write(amount)) === 0

/** The price in the bank's answer, which lists the voucher and the fee. */
export function voucherPrice(answer: unknown): Price {
  const lines = getValueUsingKey('data.Summary of Transaction Details', answer)
  const sumOf = (unit: string) =>
    (Array.isArray(lines) ? (lines as unknown[]) : [])
      .filter((line) => readOwn(line, 'Transaction Unit') === unit)
      .map((line) => readOwn(line, 'Unit Amount'))
      .map((value) => (unit === 'FEES' && isNoCharge(value) ? ZERO : readCharge(value)))
      .reduce((sum, amount) => sum && amount && sum.plus(amount), ZERO)
  const [amount, fee] = [sumOf('EMONEY'), sumOf('FEES')]
  const total = amount && fee && amount.plus(fee)
  return !total || isFree(total) ? undefined : { ProductAmount: write(amount), ProductAmountWithFee: write(total) }
}

/** Television has no fee. */
export function televisionPrice(product: Product): Price {
  const amount = readAmount(product.ProductAmount)
  return !amount || isFree(amount) ? undefined : { ProductAmount: write(amount) }
}
