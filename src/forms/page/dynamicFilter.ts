import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { FilterCondition } from '../options/choiceOptions'

/** Several conditions for one key are alternatives, like the parts of a value that are separated by "|". */
function alternativesByKey(conditions: readonly FilterCondition[]) {
  const byKey = new Map<string, readonly string[]>()
  for (const { key = '', value = '' } of conditions) {
    const alternatives = value.toLowerCase().split('|')
    byKey.set(key, [...(byKey.get(key) ?? []), ...alternatives.filter((one) => !isEmpty(one))])
  }
  return [...byKey]
}

/** The items that meet any condition, or with "AND" all of them. Without conditions, the same list. */
export function dynamicFilter<Item>(
  list: readonly Item[],
  conditions: readonly FilterCondition[] = [],
  mode: 'OR' | 'AND' = 'OR',
): readonly Item[] {
  if (conditions.length === 0) return list
  const rules = alternativesByKey(conditions)
  return list.filter((item) => {
    const holds = ([key, alternatives]: (typeof rules)[number]) => {
      const value = getValueUsingKey(key, item)
      return !isEmpty(value) && alternatives.includes(asText(value).toLowerCase())
    }
    return mode === 'OR' ? rules.some(holds) : rules.every(holds)
  })
}
