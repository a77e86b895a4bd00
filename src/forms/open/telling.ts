import { asText } from '@/core/values/convert'
import type { Engine, Said, Telling } from './engine'
import { standing } from './field'
import type { Field } from './field'

/**
 * Notes what a call says of other fields: if these change, the bank is asked again. A change that came from the `askers`
 * themselves doesn't count. Where a choice has added its fee to the amount, the bank is told the amount without it, or
 * the fee would be added once more.
 */
export function createTelling(
  { findSent, listedBy }: Engine,
  askers: readonly (Field | undefined)[],
  last?: Telling,
): Telling {
  const told = new Map<string, Said>()
  const isOwn = (causes: readonly Field[]) => causes.some((field) => askers.includes(field))
  return {
    told,
    tell(name) {
      const by = findSent(name)
      const from = (by && standing(by)?.cause.fields) ?? []
      const said = (isOwn(from) && last?.told.get(name)) || { value: listedBy(name), by, from }
      told.set(name, said)
      return said.value
    },
    changedBy: () =>
      [...told].flatMap(([name, { value, by }]) => {
        if (asText(listedBy(name) ?? '') === asText(value ?? '')) return []
        // Another field may speak by now, or none.
        const speakers = [by, findSent(name)].filter((field) => field !== undefined)
        const from = speakers.flatMap((field) => [
          ...(standing(field)?.cause.fields ?? []),
          ...field.cause.fields,
          field,
        ])
        return isOwn(from) ? [] : from
      }),
  }
}
