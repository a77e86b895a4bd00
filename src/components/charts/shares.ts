/** What an amount takes of the whole, which counts as 1. What isn't an amount takes nothing. */
export function shares(values: readonly number[]) {
  const amounts = values.map(amountOf)
  const total = amounts.reduce((sum, amount) => sum + amount, 0)
  return amounts.map((amount) => (total ? amount / total : 0))
}

/** Round steps from 0 up, four at most, the last one not below any value. */
export function axisSteps(values: readonly number[]) {
  const largest = Math.max(0, ...values.map(amountOf)) || 1
  const power = 10 ** Math.floor(Math.log10(largest / 4))
  const step = power * (([1, 2, 2.5, 5] as const).find((factor) => factor * power * 4 >= largest) ?? 10)
  return Array.from({ length: Math.ceil(largest / step) + 1 }, (_, index) => index * step)
}

export const amountOf = (value: number) => (value > 0 && Number.isFinite(value) ? value : 0)
