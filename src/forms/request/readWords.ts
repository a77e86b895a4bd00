import { inputTypes } from '../page/inputTypes'
import { requestKey } from '../page/requestKey'
import type { OpenField } from '../page/types'
import { speakersOf } from './speakersOf'

/** What the user has read of values that the bank gets as ids, codes or records, by their names in the request. */
export function readWords(fields: readonly OpenField[]): Readonly<Record<string, string | undefined>> {
  const sent = fields.filter(({ isShown, options }) => isShown && options.name !== undefined)
  const words = sent.filter(speakersOf(sent)).map(({ input_type, options }) => {
    const key = requestKey(options.name ?? '')
    return { [key]: undefined, ...inputTypes[input_type].words?.(options, key) }
  })
  return Object.assign({}, ...words) as Readonly<Record<string, string | undefined>>
}
