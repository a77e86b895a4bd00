import { asText, type ConfiguredText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty, isValidOperator } from '@/core/values/validators'
import { sameValue } from './choices'
import type { DependencyRule } from '../options/fieldOptions'
import type { FieldOptions, SavedData } from './types'

/** The present value of the visible field of that name. For a comparison, its compared value. */
type ReadValue = (name: string, isCompared: boolean) => unknown

/** Otherwise, it is the name of a field. */
export const isPath = (name: ConfiguredText) => /[.{]/.test(asText(name ?? ''))

function observe({ name = '', value }: DependencyRule, valueOf: ReadValue, savedData: SavedData) {
  if (isPath(name)) return getValueUsingKey(name, savedData)
  const observed = valueOf(name, value !== undefined)
  return isEmpty(observed) || (Array.isArray(observed) && observed.length === 0) ? '' : observed
}

function holds({ operator, value = '', ...rule }: DependencyRule, observed: unknown, savedData: SavedData) {
  const isBlank = isEmpty(observed)
  const isCompared = value !== '' || (operator !== undefined && (!isBlank || observed === undefined))
  // Without a comparison, the rule only asks whether there is a value.
  if (!isCompared) return rule.isEmpty ? isBlank : rule.isNonEmpty ? !isBlank : true
  const found = value.includes('.') ? getValueUsingKey(value, savedData) : undefined
  const wanted = isEmpty(found) ? value : found
  // A switch is on for "true" and for "1".
  const target = typeof observed === 'boolean' && sameValue(Number(observed), wanted) ? observed : wanted
  return operator === undefined ? sameValue(observed, target) : isValidOperator(observed, operator, target)
}

type Dependent = Pick<FieldOptions, 'isDependent' | 'dependency'>

/** Whether all rules of the field are true. It also returns the values that they have read. */
export function isVisibleComponent(
  { isDependent, dependency = [] }: Dependent,
  valueOf: ReadValue,
  savedData: SavedData = {},
) {
  if (!isDependent) return { showComponent: true, updatedValue: [] }
  const observed = dependency.map((rule) => ({ rule, value: observe(rule, valueOf, savedData) }))
  const showComponent = observed.every(({ rule, value }) => holds(rule, value, savedData))
  const values = new Map(observed.map(({ rule, value }) => [rule.name ?? '', value]))
  return { showComponent, updatedValue: showComponent ? Array.from(values, ([name, value]) => ({ name, value })) : [] }
}
