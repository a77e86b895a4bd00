import type { Amount } from '@/core/money/amount'

export type ChartItem = Readonly<{ label: string; value: Amount }>

/** The props of each kind of chart. */
export type DrawnProps = Readonly<{ items: readonly ChartItem[]; colourOf: (index: number) => string }>

export const sizeOf = ({ value }: ChartItem) => Math.max(0, value.toNumber())

/** The share of each item, from 0 to 1. An item without a positive amount has none. */
export function shares(items: readonly ChartItem[]) {
  const total = items.reduce((sum, item) => sum + sizeOf(item), 0)
  return items.map((item) => (total ? sizeOf(item) / total : 0))
}

/** Round steps of an axis, from 0 to the largest item or above, at most four. */
export function axisSteps(items: readonly ChartItem[]) {
  const largest = Math.max(0, ...items.map(sizeOf)) || 1
  const power = 10 ** Math.floor(Math.log10(largest / 4))
  const step = power * ([1, 2, 2.5, 5].find((factor) => factor * power * 4 >= largest) ?? 10)
  return Array.from({ length: Math.ceil(largest / step) + 1 }, (_, index) => index * step)
}
