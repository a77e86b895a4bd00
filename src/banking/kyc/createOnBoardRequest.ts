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
import { writeSection } from './sectionValues'
import type { Values } from './sectionValues'

const isNamed = ({ input_type, options }: ReadField) => input_type !== DataTypes.button && !isEmpty(options.name)

/** The value that a field sends. */
function requestValue(field: ReadField): unknown {
  const { input_type, options } = field
  // A label may show its value in another format.
  if (inputTypes[input_type].compute) return options.defaultValue ?? ''
  if (input_type === DataTypes.file && isUnsent(options)) return ''
  const value = prefixedValue(field) ?? ''
  // A date with a time zone comes from the bank, not from the user. Abroad, converting it could change the day.
  if (input_type !== DataTypes.date || isEmpty(value) || DateTimeUtils.dependsOnZone(asText(value))) return value
  return dayText(value, 'YYYY-MM-DD')
}

/** In some builds, some fields of a section are in a record of their own, whose name is the value of another field. */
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

/** The values of one step, under the name of its section. */
export function createOnBoardRequest(externalID: string, fields: readonly OpenField[]): Values {
  const values = fields
    .filter((field) => field.isVisible && isNamed(field))
    .map((field) => ({ field, value: requestValue(field) }))
  return { [externalID]: regroup(externalID, writeSection(values)) }
}

/** Adds the hidden sections, with values that the bank knows already or that come from other fields. */
export const mergeHiddenRequest = (myAccountInfo: Values = {}, hidden: readonly OnboardSection[] = []): Values =>
  hidden.reduce((all, { externalID, page }) => {
    const fields = page.page_field_configuration.flatMap(({ row }) => row).filter(isNamed)
    if (fields.length === 0) return all
    const values = fields.map((field) => {
      const { responseBindFrom, defaultValue } = field.options
      const value = isEmpty(responseBindFrom) ? (defaultValue ?? '') : getValueUsingKey(responseBindFrom, all)
      return { field, value: value ?? defaultValue }
    })
    return { ...all, [externalID]: overlay(all[externalID], writeSection(values)) }
  }, myAccountInfo)
