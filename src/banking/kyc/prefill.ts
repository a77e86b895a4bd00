import { DataTypes, UseForOnBoard } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { isObjectEmpty, isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { assignValue } from '@/forms/page/assignValue'
import { findChoice, sameValue } from '@/forms/page/choices'
import type { FieldDescriptor, FieldOptions } from '@/forms/page/types'
import { getTitle } from '@/localisation/localised'
import type { Context } from './fieldKinds'
import { readPlace } from './places'
import type { Values } from './places'
import { isManaged } from './useFor'

const phones: readonly unknown[] = ['PHONE', 'REGISTERED_PHONE_NUMBER', 'MSISDN']

/** What the bank writes for a code, such as a level. */
function labelled(value: unknown, mapping: unknown) {
  const entries = Array.isArray(mapping) ? mapping.filter(isRecord) : []
  const entry = entries.find(({ key }) => sameValue(key, value))
  return entry ? getTitle(entry.label) : value
}

type Known = Parameters<typeof readPlace>[2] &
  Readonly<{
    item: Values
    /** The flow doesn't ask for it, and gives it back to the bank as it is. */
    isHidden: boolean
  }>

function findKnown({ options }: FieldDescriptor, { item, ...place }: Known, context: Context): unknown {
  const { userDetails, allDetails, userAccountIdentifier } = context
  const number = phones.includes(options.name) ? userAccountIdentifier : ''
  if (isManaged(item.useFor) && !isObjectEmpty(allDetails)) {
    const found = getValueUsingKey(options.responseBindFrom, allDetails)
    return isRecord(found) ? found[options.name ?? ''] : labelled(found, item.mapping)
  }
  const found = readPlace(userDetails, options, place)
  return isEmpty(found) ? number : found
}

/** A choice that isn't offered any more stays until the user makes another one. */
function choose(field: FieldDescriptor, value: unknown): FieldOptions {
  const { input_type, options } = field
  const { options: items = [] } = options
  const item = findChoice(items, value) ?? items.find(({ label }) => getTitle(label) === asText(value))
  if (item || input_type !== DataTypes.radio) return assignValue(input_type, options, item?.value ?? value)
  const more = { ...options, options: [...items, { value, label: asText(value) }] }
  return { options: more.options, ...assignValue(input_type, more, value) }
}

/** Lays over a field what the bank knows of it. */
export function prefillFieldValue(configured: FieldDescriptor, known: Known, context: Context): FieldOptions {
  const { input_type, options } = configured
  const { Profile, KYC, SelfOnBoard } = UseForOnBoard
  const isKnown = [Profile, KYC, SelfOnBoard].some((code) => context.type.includes(code))
  const value = isKnown || context.userAccountIdentifier ? findKnown(configured, known, context) : undefined
  if (isEmpty(value)) return {}
  const mayLock = context.type.includes(Profile) || phones.includes(options.name)
  const isDisabled = known.isHidden || (mayLock && known.item.isEditable === 0)
  // Before the value: where nobody types, the bank gets it back as it came.
  const field = { ...configured, options: { ...options, isDisabled } }
  const isChoice = input_type === DataTypes.select || input_type === DataTypes.radio
  return {
    ...(isChoice ? choose(field, value) : assignValue(input_type, field.options, value)),
    isDisabled,
    staysUnlisted: true,
    defaultFirstSelected: false,
  }
}
