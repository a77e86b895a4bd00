import { DataTypes, UseForOnBoard } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { isObjectEmpty, isRecord, parseArray } from '@/core/values/objects'
import { getElementValue, getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { assignValue } from '@/forms/page/assignValue'
import { findChoice, sameValue } from '@/forms/page/choices'
import { inputTypes } from '@/forms/page/inputTypes'
import type { FieldDescriptor, FieldOptions } from '@/forms/page/types'
import { getTitle } from '@/localisation/localised'
import type { Context } from './fieldKinds'
import { readSectionValue } from './sectionValues'
import type { Values } from './sectionValues'
import { isManaged } from './useFor'

const PHONE_FIELDS: readonly unknown[] = ['PHONE', 'REGISTERED_PHONE_NUMBER', 'MSISDN']

/** The label for a value, such as the name of a level, if the bank has one. */
function labelled(value: unknown, mapping: unknown) {
  const entries = Array.isArray(mapping) ? mapping.filter(isRecord) : []
  const entry = entries.find(({ key }) => sameValue(key, value))
  return entry ? getTitle(entry.label) : value
}

type FieldInfo = Parameters<typeof readSectionValue>[2] &
  Readonly<{
    item: Values
    /** The field is in a hidden section, so its value is sent back unchanged. */
    isHidden: boolean
  }>

/** Finds the value that the bank has for a field. */
function findKnownValue({ options }: FieldDescriptor, { item, ...location }: FieldInfo, context: Context): unknown {
  const { userDetails, allDetails, userAccountIdentifier } = context
  if (isManaged(item.useFor) && !isObjectEmpty(allDetails)) {
    const found = getValueUsingKey(options.responseBindFrom, allDetails)
    return isRecord(found) ? found[options.name ?? ''] : labelled(found, item.mapping)
  }
  const found = readSectionValue(userDetails, options, location)
  if (!isEmpty(found) || !PHONE_FIELDS.includes(options.name)) return found
  // If another section has a number under this name, the empty field is for another person's.
  const isElsewhere = !isEmpty(getElementValue({ response: userDetails, searchKey: options.name ?? '' }))
  return isElsewhere ? undefined : userAccountIdentifier
}

/**
 * Selects or ticks the bank's value. If an option doesn't exist any more, it is still shown, and stays until the user
 * changes it. The options of a list may still load.
 */
function choose(field: FieldDescriptor, value: unknown): FieldOptions {
  const { input_type, options } = field
  const { options: items = [] } = options
  const item = findChoice(items, value) ?? items.find(({ label }) => getTitle(label) === asText(value))
  if (item || input_type === DataTypes.select) return assignValue(input_type, options, item?.value ?? value)
  const missing = parseArray(value).filter((one) => !findChoice(items, one))
  const more = { ...options, options: [...items, ...missing.map((one) => ({ value: one, label: asText(one) }))] }
  return { options: more.options, ...assignValue(input_type, more, value) }
}

/** Returns the options that fill the bank's value into a field. */
export function prefillFieldValue(configured: FieldDescriptor, info: FieldInfo, context: Context): FieldOptions {
  const { input_type, options } = configured
  const { Profile, KYC, SelfOnBoard } = UseForOnBoard
  const isKnown = [Profile, KYC, SelfOnBoard].some((code) => context.type.includes(code))
  const value = isKnown || context.userAccountIdentifier ? findKnownValue(configured, info, context) : undefined
  if (isEmpty(value)) return {}
  const canBeLocked = context.type.includes(Profile) || PHONE_FIELDS.includes(options.name)
  const isDisabled = info.isHidden || (canBeLocked && info.item.isEditable === 0)
  // `isDisabled` comes before the value, since a locked field sends its value unchanged.
  const field = { ...configured, options: { ...options, isDisabled } }
  return {
    ...(inputTypes[input_type].selection ? choose(field, value) : assignValue(input_type, field.options, value)),
    isDisabled,
    staysUnlisted: true,
    defaultFirstSelected: false,
  }
}
