import { isChosen } from './choices'
import type { ReadField } from './types'

/** The names under which a field is sent. A wallet field has one for each side with a chosen wallet. */
export function sentNames({ input_type, options: { name, from, to } }: ReadField): readonly string[] {
  const sides = [from, to].filter((side) => isChosen(side?.selectedValue)).map((side) => side?.name)
  return (input_type === 'wallet-widget' ? sides : [name]).filter((one) => one !== undefined)
}
