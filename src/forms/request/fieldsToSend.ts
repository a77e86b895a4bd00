import { isEmpty } from '@/core/values/validators'
import { requestKey } from '../page/requestKey'
import { sentNames } from '../page/sentNames'
import { fieldToSend } from '../page/fieldToSend'
import type { OpenField, ReadField } from '../page/types'
import { convertedAmount } from './convertedAmount'

type KeyOf = (name: string, field: ReadField) => string

/** Hidden fields send their names unchanged. */
const sentKey: KeyOf = (name, { input_type }) => (input_type === 'hidden' ? name : requestKey(name))

/**
 * Returns for each field whether it is the one that is sent under its name. Of several buttons, the pressed one
 * is sent.
 */
export function isSentAmong(shown: readonly ReadField[], keyOf: KeyOf = sentKey) {
  const byKey = new Map<string, readonly ReadField[]>()
  const add = (key: string, field: ReadField) => byKey.set(key, [...(byKey.get(key) ?? []), field])
  for (const field of shown.filter(({ input_type }) => input_type !== 'button')) {
    sentNames(field).forEach((name) => add(keyOf(name, field), field))
    if (!isEmpty(convertedAmount(field, shown).amount)) add('amount', field)
  }
  const sent = new Set(Array.from(byKey.values(), fieldToSend))
  return (field: ReadField) => field.input_type === 'button' || sent.has(field)
}

/** The fields of an open page that are sent: of several visible ones with the same name, only one. */
export function fieldsToSend(fields: readonly OpenField[]): readonly OpenField[] {
  const shown = fields.filter(({ isVisible }) => isVisible)
  return shown.filter(isSentAmong(shown))
}
