import { asText } from '@/core/values/convert'
import type { Engine, ParamValue, LookupParams } from './engine'
import { activeValue } from './field'
import type { Field } from './field'

/**
 * Notes what a call says of other fields: if these change, the bank is asked again. A change that came from the `askers`
 * themselves doesn't count. Where a choice has added its fee to the amount, the bank is told the amount without it, or
 * the fee would be added once more.
 */
export function trackParams(
  { findByRequestName, listedBy }: Engine,
  askers: readonly (Field | undefined)[],
  last?: LookupParams,
): LookupParams {
  const values = new Map<string, ParamValue>()
  const isOwn = (causes: readonly Field[]) => causes.some((field) => askers.includes(field))
  return {
    values,
    read(name) {
      const by = findByRequestName(name)
      const from = (by && activeValue(by)?.cause.via) ?? []
      const said = (isOwn(from) && last?.values.get(name)) || { value: listedBy(name), by, from }
      values.set(name, said)
      return said.value
    },
    changedBy: () =>
      [...values].flatMap(([name, { value, by }]) => {
        if (asText(listedBy(name) ?? '') === asText(value ?? '')) return []
        // Another field may speak by now, or none.
        const speakers = [by, findByRequestName(name)].filter((field) => field !== undefined)
        const from = speakers.flatMap((field) => [...(activeValue(field)?.cause.via ?? []), ...field.cause.via, field])
        return isOwn(from) ? [] : from
      }),
  }
}
