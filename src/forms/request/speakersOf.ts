import { isEmpty } from '@/core/values/validators'
import { requestKey } from '../page/requestKey'
import { sentNames } from '../page/sentNames'
import { speakerOf } from '../page/speakerOf'
import type { OpenField, ReadField } from '../page/types'
import { convertedAmount } from './convertedAmount'

type KeyOf = (name: string, field: ReadField) => string

/** A hidden field sends its name as it is. */
const sentKey: KeyOf = (name, { input_type }) => (input_type === 'hidden' ? name : requestKey(name))

/** Tells of each field whether it speaks for its name in the request. Which button counts, the press says. */
export function speakersOf(shown: readonly ReadField[], keyOf: KeyOf = sentKey) {
  const byKey = new Map<string, readonly ReadField[]>()
  const add = (key: string, field: ReadField) => byKey.set(key, [...(byKey.get(key) ?? []), field])
  for (const field of shown.filter(({ input_type }) => input_type !== 'button')) {
    sentNames(field).forEach((name) => add(keyOf(name, field), field))
    if (!isEmpty(convertedAmount(field, shown).amount)) add('amount', field)
  }
  const speakers = new Set(Array.from(byKey.values(), speakerOf))
  return (field: ReadField) => field.input_type === 'button' || speakers.has(field)
}

/** What an open page says: of several fields of one name in sight, only the one that speaks. */
export function saidBy(fields: readonly OpenField[]): readonly OpenField[] {
  const shown = fields.filter(({ isVisible }) => isVisible)
  return shown.filter(speakersOf(shown))
}
