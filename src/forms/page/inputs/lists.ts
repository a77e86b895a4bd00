import { parseArray } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { choiceName, choiceText, closedText, findChoice, isChosen, NO_CHOICE, plainValue } from '../choices'
import type { FieldOptions } from '../options'
import { isBlank, isBlankOrNoneTicked } from './checks'
import type { InputRow } from './row'

/**
 * Removes empty entries from the page's list. Ignores a default that the list doesn't have, unless another list
 * may bring it. A blank default chooses nothing, but a closed list shows the item with the blank value, such as "All".
 */
function withList(options: FieldOptions): FieldOptions {
  const { options: list = [], defaultValue, externalURL } = options
  if (list.length === 0) return { ...options, selectedValue: NO_CHOICE }
  const items = list.filter(({ label, value }) => !isEmpty(label) || !isEmpty(value))
  // A list from the bank's answer replaces this one, and may not have the item.
  const blank = defaultValue === '' && !externalURL?.URL ? items.find(({ value }) => value === '') : undefined
  const isOffered = externalURL !== undefined || (blank ?? findChoice(items, defaultValue)) !== undefined
  return {
    ...options,
    options: items,
    ...(blank && { placeHolder: closedText(blank) }),
    defaultValue: isOffered ? defaultValue : undefined,
    updatedValue: '',
    selectedValue: NO_CHOICE,
  }
}

/** Members of the chosen item that are sent under the field's name with an ending. */
const sendMembers =
  (endings: Readonly<Record<string, string>>): NonNullable<InputRow['entries']> =>
  ({ updatedValue, selectedValue }, key) => {
    if (isEmpty(updatedValue)) return {}
    if (!isChosen(selectedValue)) return { [key]: updatedValue }
    const members = Object.entries(endings).map(
      ([ending, member]) => [ending, plainValue(selectedValue[member])] as const,
    )
    const told = [['Label', choiceName(selectedValue)] as const, ...members]
    return {
      [key]: updatedValue,
      ...Object.fromEntries(
        told.filter(([, value]) => !isEmpty(value)).map(([ending, value]) => [key + ending, value]),
      ),
      [`${key}Data`]: selectedValue,
    }
  }

/**
 * The text that the user has seen in the list. The bank gets the item's `name`, which may be the same for several
 * accounts.
 */
const sayChoice: InputRow['words'] = ({ selectedValue }, key) =>
  isChosen(selectedValue) ? { [key]: choiceText(selectedValue) } : {}

export const radioInput: InputRow = {
  configure: withList,
  words: sayChoice,
  isMissing: isBlank,
  selection: 'one',
  entries: sendMembers({ DisplayAmount: 'displayAmount', Description: 'description' }),
}

export const selectInput: InputRow = { ...radioInput, keepsUnlisted: true }

export const listViewInput: InputRow = {
  ...radioInput,
  entries: sendMembers({ Description: 'description', Product: 'product', Service: 'service', Value: 'value' }),
}

/** The value is the list of the ticked values. Nothing is sent if the user hasn't used the field. */
export const checkboxInput: InputRow = {
  normalize: (value) => (isEmpty(value) ? undefined : parseArray(value)),
  isMissing: isBlankOrNoneTicked,
  words: ({ ticked = [] }, key) => ({ [key]: ticked.map(choiceText).join(', ') }),
  selection: 'several',
}
