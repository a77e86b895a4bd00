import { isRecord, parseArray } from '@/core/values/objects'
import { getTitle } from '@/localisation/localised'
import { isEmpty } from '@/core/values/validators'
import { findChoice, isChosen, NO_CHOICE } from '../choices'
import type { FieldOptions } from '../types'
import { isBlank, isBlankOrNoneTicked } from './checks'
import type { InputRow } from './row'

/** Lists that come with the page lose their empty entries, and the default is chosen. */
function withChoice(options: FieldOptions): FieldOptions {
  if (!options.options?.length) return { ...options, selectedValue: NO_CHOICE }
  const items = options.options.filter(({ label, value }) => !isEmpty(label) || !isEmpty(value))
  const chosen = findChoice(items, options.defaultValue)
  return { ...options, options: items, selectedValue: chosen ?? NO_CHOICE, updatedValue: chosen?.value ?? '' }
}

/** Members of the chosen item that are sent under the field's name and an ending. */
const sendMembers =
  (endings: Readonly<Record<string, string>>): NonNullable<InputRow['entries']> =>
  ({ updatedValue, selectedValue }, key) => {
    if (isEmpty(updatedValue)) return {}
    if (!isChosen(selectedValue)) return { [key]: updatedValue }
    const label = isEmpty(selectedValue.name) ? 'label' : 'name'
    const members = Object.entries({ Label: label, ...endings }).map(([ending, member]) => {
      const value = selectedValue[member]
      return [key + ending, isRecord(value) ? getTitle(value) : value] as const
    })
    return {
      [key]: updatedValue,
      ...Object.fromEntries(members.filter(([, value]) => !isEmpty(value))),
      [`${key}Data`]: selectedValue,
    }
  }

export const selectInput: InputRow = {
  configure: withChoice,
  isMissing: isBlank,
  holds: 'choice',
  entries: sendMembers({ DisplayAmount: 'displayAmount', Description: 'description' }),
}

export const listViewInput: InputRow = {
  configure: withChoice,
  holds: 'choice',
  entries: sendMembers({ Description: 'description', Product: 'product', Service: 'service', Value: 'value' }),
}

/** Its value is the list of the ticked values. */
export const checkboxInput: InputRow = {
  configure: (options) => ({
    ...options,
    updatedValue: options.defaultValue === undefined ? [] : parseArray(options.defaultValue),
  }),
  isMissing: isBlankOrNoneTicked,
  holds: 'choices',
}
