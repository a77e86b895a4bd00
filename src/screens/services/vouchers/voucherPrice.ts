import type Big from 'big.js'
import { amountOf } from '@/banking/payment/amounts'
import { toFixedPoint } from '@/core/money/amounts'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { getPrecision } from '@/store/bindings'
import type { Product } from './levels'

/** Under the names by which the page where it is bought finds them. Nothing for what costs nothing. */
type Price = Readonly<{ ProductAmount: string; ProductAmountWithFee?: string }> | undefined

const write = (amount: Big) => toFixedPoint(amount, getPrecision())
const isFree = (amount: Big) => Number(write(amount)) === 0

/** By the bank's answer, which lists the voucher and the fee. */
export function voucherPrice(answer: unknown): Price {
  const lines = getValueUsingKey('data.Summary of Transaction Details', answer)
  const sumOf = (unit: string) =>
    (Array.isArray(lines) ? (lines as unknown[]) : [])
      .filter((line) => readOwn(line, 'Transaction Unit') === unit)
      .reduce<Big>((sum, line) => sum.plus(amountOf(readOwn(line, 'Unit Amount'))), amountOf(0))
  const amount = sumOf('EMONEY')
  const total = amount.plus(sumOf('FEES'))
  return isFree(total) ? undefined : { ProductAmount: write(amount), ProductAmountWithFee: write(total) }
}

/** Television has no fee. */
export function televisionPrice(product: Product): Price {
  const amount = amountOf(product.ProductAmount)
  return isFree(amount) ? undefined : { ProductAmount: write(amount) }
}
