import { DataTypes } from '@/core/constants'
import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { overlay } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isUnsent } from '@/forms/page/fileState'
import { inputTypes } from '@/forms/page/inputTypes'
import type { OpenField, ReadField } from '@/forms/page/types'
import { prefixedValue } from '@/forms/request/buildRequest'
import { AppConfig } from '@/platform/app/build'
import type { OnboardSection } from './buildOnboardFieldConfiguration'
import { dayText } from './dayText'
import { writePlaces } from './places'
import type { Values } from './places'

const isNamed = ({ input_type, options }: ReadField) => input_type !== DataTypes.button && !isEmpty(options.name)

/** What a field says to the bank. */
function saidBy(field: ReadField): unknown {
  const { input_type, options } = field
  // What a label shows is written for people.
  if (inputTypes[input_type].show) return options.defaultValue ?? ''
  if (input_type === DataTypes.file && isUnsent(options)) return ''
  const value = prefixedValue(field) ?? ''
  // Nobody picks a moment, so it came from the bank. Abroad, another day would go back.
  if (input_type !== DataTypes.date || isEmpty(value) || DateTimeUtils.dependsOnZone(asText(value))) return value
  return dayText(value, 'YYYY-MM-DD')
}

/** Some builds lay fields of a section into a record that is named after the value of another one. */
function regroup(name: string, section: Values): Values {
  const rules = AppConfig.onBoarding.filter(({ parentExternalId }) => parentExternalId === name)
  return rules.reduce((values, { replaceConfiguration }) => {
    const rest = new Map(Object.entries(values))
    const groups = replaceConfiguration.flatMap(({ to, from }) => {
      const group = asText(values[to] ?? '')
      const moved = from.filter((field) => rest.has(field)).map((field) => [field, rest.get(field)] as const)
      if (!group) return []
      moved.forEach(([field]) => rest.delete(field))
      return [[group, Object.fromEntries(moved)] as const]
    })
    return { ...Object.fromEntries(rest), ...Object.fromEntries(groups) }
  }, section)
}

/** What one step says, under the name of its section. */
export function createOnBoardRequest(externalID: string, fields: readonly OpenField[]): Values {
  const said = fields
    .filter((field) => field.isVisible && isNamed(field))
    .map((field) => ({ field, value: saidBy(field) }))
  return { [externalID]: regroup(externalID, writePlaces(said)) }
}

/** Adds what the flow doesn't ask: what the bank knows already, or what another answer tells. */
export const mergeHiddenRequest = (myAccountInfo: Values = {}, hidden: readonly OnboardSection[] = []): Values =>
  hidden.reduce((all, { externalID, page }) => {
    const fields = page.page_field_configuration.flatMap(({ row }) => row).filter(isNamed)
    if (fields.length === 0) return all
    const said = fields.map((field) => {
      const { responseBindFrom, defaultValue } = field.options
      const value = isEmpty(responseBindFrom) ? (defaultValue ?? '') : getValueUsingKey(responseBindFrom, all)
      return { field, value: value ?? defaultValue }
    })
    return { ...all, [externalID]: overlay(all[externalID], writePlaces(said)) }
  }, myAccountInfo)
