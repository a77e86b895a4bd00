import type Big from 'big.js'
import { toDecimal } from './amounts'

/** What the rows of one name add up to, and how many they are. */
export type Sum = Readonly<{ name: string; amount: Big; count: number }>

/** By name, in the order of their first rows. One whose amount can't be read counts, and adds nothing. */
export function sumBy<Row>(
  rows: readonly Row[],
  nameOf: (row: Row) => string,
  amountOf: (row: Row) => unknown,
): readonly Sum[] {
  const sums = new Map<string, Sum>()
  for (const row of rows) {
    const name = nameOf(row)
    const { amount, count } = sums.get(name) ?? { amount: toDecimal(0)!, count: 0 }
    sums.set(name, { name, amount: amount.plus(toDecimal(amountOf(row)) ?? 0), count: count + 1 })
  }
  return [...sums.values()]
}

export const totalOf = (sums: readonly Sum[]) => sums.reduce((sum, { amount }) => sum.plus(amount), toDecimal(0)!)

/** What a part takes of the whole, in per cent. */
export const percentOf = (part: Big, whole: Big, decimals = 0) =>
  `${whole.eq(0) ? (0).toFixed(decimals) : part.times(100).div(whole).toFixed(decimals)}%`
