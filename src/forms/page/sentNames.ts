import { isChosen } from './choices'
import type { ReadField } from './types'

/** Under which names a field speaks. One for wallets does so for each side on which one is chosen. */
export function sentNames({ input_type, options: { name, from, to } }: ReadField): readonly string[] {
  const sides = [from, to].filter((side) => isChosen(side?.selectedValue)).map((side) => side?.name)
  return (input_type === 'wallet-widget' ? sides : [name]).filter((one) => one !== undefined)
}
