import { asText } from '@/core/values/convert'
import type { Engine, Said, Telling } from './engine'
import { standing } from './field'
import type { Field } from './field'
import { requestKey } from '../page/requestKey'

/**
 * Notes what a call says of other fields. What the askers themselves have brought there makes no other question: an
 * amount to which a choice has added its fee is told as it was the last time, or the fee would be added once more.
 */
export function createTelling(
  { fields, findSent, sentValueOf }: Engine,
  askers: readonly (Field | undefined)[],
  last?: Telling,
): Telling {
  const told = new Map<string, Said>()
  const isOwn = (causes: readonly Field[]) => causes.some((field) => askers.includes(field))
  /** It may have gone from sight since. */
  const findTold = (name: string) =>
    findSent(name) ?? fields.find(name) ?? fields.all.find(({ options }) => requestKey(options.name ?? '') === name)
  function causesOf(name: string) {
    const seen = findTold(name)
    return (seen && standing(seen)?.cause.fields) ?? []
  }
  return {
    told,
    tell(name) {
      const from = causesOf(name)
      const said = (isOwn(from) && last?.told.get(name)) || { value: sentValueOf(name), from }
      told.set(name, said)
      return said.value
    },
    changedBy: () =>
      [...told].flatMap(([name, { value }]) => {
        const seen = findTold(name)
        if (!seen || asText(sentValueOf(name) ?? '') === asText(value ?? '')) return []
        const from = [...causesOf(name), ...seen.cause.fields, seen]
        return isOwn(from) ? [] : from
      }),
  }
}

/** What was asked about another customer, or another amount, is asked again. */
export function renewAnswers({ errands, fields, isOpen, sources }: Engine) {
  if (isOpen()) fields.change(() => [...sources.values(), ...errands.values()].forEach(({ renew }) => renew()))
}
