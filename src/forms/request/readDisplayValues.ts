import { inputTypes } from '../page/inputTypes'
import { requestKey } from '../page/requestKey'
import type { ReadField } from '../page/types'

/**
 * The texts that the user has seen for values that the bank gets as ids, codes or records, by their names in the
 * request.
 */
export function readDisplayValues(sentFields: readonly ReadField[]): Readonly<Record<string, string | undefined>> {
  const words = sentFields.map(({ input_type, options }) => {
    const key = requestKey(options.name ?? '')
    return { [key]: undefined, ...inputTypes[input_type].words?.(options, key) }
  })
  return Object.assign({}, ...words) as Readonly<Record<string, string | undefined>>
}
