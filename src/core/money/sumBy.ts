import { ZERO } from './amount'
import type { Amount } from './amount'

/** The total and the number of the rows with one name. */
export type Sum = Readonly<{ name: string; amount: Amount; count: number }>

/** Adds rows up by name. `undefined` if one amount can't be read, since the user would take the rest for the total. */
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

/** The part's share of the whole, in per cent. */
export const percentOf = (part: Amount, whole: Amount, decimals = 0) =>
  `${(whole.eq(0) ? 0 : (part.toNumber() / whole.toNumber()) * 100).toFixed(decimals)}%`
