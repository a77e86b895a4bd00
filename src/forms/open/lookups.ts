import { asText } from '@/core/values/convert'
import type { ChoiceItem } from '../options/choiceOptions'
import type { SideName } from '../page/types'
import { activeValue } from './field'
import type { Field } from './field'
import type { Fields } from './fields'
import { findByRequestName, lookupValueOf } from './requestValues'

/** A question to the bank whose answer gives a list, or values of other fields. */
export type Lookup = Readonly<{
  /**
   * Asks again after these fields have changed what was sent; without them, after records of the bank have changed. Only the
   * user presses links, so theirs clears the answer instead.
   */
  refresh?: (changedBy?: readonly Field[]) => unknown
  /** Asks again after a failure. */
  retry?: () => void
  /** Reads the answer again in another language. */
  translate?: () => void
  /** Whether other fields would lack a value without the answer. */
  isNeeded?: () => boolean
  /** The field whose choice the list belongs to. */
  parentField?: Field
  /** The wallet that is chosen again if the list has it. */
  previousWallet?: ChoiceItem
}>

/** What a lookup is for: the list of a field or of one side of a wallet field, or values that belong to a choice or a link. */
type Target = SideName | 'list' | 'values' | 'link'

type Param = Readonly<{
  value: unknown
  /** The field that had the value. Several may have its name. */
  by?: Field
  /** The fields that the value came from. */
  from: readonly Field[]
}>

type Started = Lookup &
  Readonly<{
    target: Target
    /** The fields that the answer is for. Their own changes don't make it outdated. */
    askers: readonly (Field | undefined)[]
    /** What was sent, by name. */
    params: Map<string, Param>
  }>

/** Keeps the newest lookup of each target, with the values that were sent. */
export function createLookups(fields: Fields) {
  const lookups = new Map<string, Started>()
  const keyOf = ({ options }: Field, target: Target = 'list') => `${options.id} ${target}`

  /** The fields that have changed the sent values since. */
  const findChanges = ({ askers, params }: Started) =>
    [...params].flatMap(([name, { value, by }]) => {
      if (asText(lookupValueOf(fields, name) ?? '') === asText(value ?? '')) return []
      // Another field may have the name by now, or none.
      const named = [by, findByRequestName(fields, name)].filter((field) => field !== undefined)
      const from = named.flatMap((field) => [...(activeValue(field)?.cause.via ?? []), ...field.cause.via, field])
      return from.some((field) => askers.includes(field)) ? [] : from
    })

  return {
    get: (field: Field, target?: Target): Lookup | undefined => lookups.get(keyOf(field, target)),
    /** Replaces the last lookup of this target. Its values are read through `valueOf`, so that changes are noticed. */
    start(field: Field, target: Target = 'list', lookup: Lookup) {
      const key = keyOf(field, target)
      const last = lookups.get(key)
      const own: Started = { ...lookup, target, askers: [field, lookup.parentField], params: new Map() }
      lookups.set(key, own)
      return {
        isNewest: () => lookups.get(key) === own,
        valueOf(name: string) {
          const by = findByRequestName(fields, name)
          const from = (by && activeValue(by)?.cause.via) ?? []
          // If a choice has added its fee to the amount, send the amount without it, or the fee would be added again.
          const isOwn = from.some((one) => own.askers.includes(one))
          const param = (isOwn && last?.params.get(name)) || { value: lookupValueOf(fields, name), by, from }
          own.params.set(name, param)
          return param.value
        },
      }
    },
    /** The fields that the values of this lookup came from. */
    sourcesOf: (field: Field, target?: Target) =>
      [...(lookups.get(keyOf(field, target))?.params.values() ?? [])].flatMap(({ from }) => from),
    remove: (field: Field, target?: Target) => void lookups.delete(keyOf(field, target)),
    clear: () => lookups.clear(),
    /** Calls `refresh` of the lookups for which the bank would be sent other values now, such as another customer. */
    refresh: (only?: Target) =>
      fields.batch(() => {
        for (const lookup of lookups.values()) {
          const changedBy = only && only !== lookup.target ? [] : findChanges(lookup)
          if (changedBy.length > 0) lookup.refresh?.(changedBy)
        }
      }),
  }
}
