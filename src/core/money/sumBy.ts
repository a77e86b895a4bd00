import { ZERO } from './amount'
import type { Amount } from './amount'

/** What the rows of one name add up to, and how many they are. */
export type Sum = Readonly<{ name: string; amount: Amount; count: number }>

/** By name, in the order of their first rows. Nothing if one amount can't be read: the rest would pass for the whole. */
export function sumBy<Row>(
  rows: readonly Row[],
  nameOf: (row: Row) => string,
  amountOf: (row: Row) => Amount | undefined,
): readonly Sum[] | undefined {
  const sums = new Map<string, Sum>()
  for (const row of rows) {
    const [name, more] = [nameOf(row), amountOf(row)]
    if (!more) return undefined
    const { amount, count } = sums.get(name) ?? { amount: ZERO, count: 0 }
    sums.set(name, { name, amount: amount.plus(more), count: count + 1 })
  }
  return [...sums.values()]
}

export const totalOf = (sums: readonly Sum[]) => sums.reduce((sum, { amount }) => sum.plus(amount), ZERO)

/** What a part takes of the whole, in per cent. */
export const percentOf = (part: Amount, whole: Amount, decimals = 0) =>
  `${(whole.eq(0) ? 0 : (part.toNumber() / whole.toNumber()) * 100).toFixed(decimals)}%`
