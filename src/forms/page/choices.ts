import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { getTitle, wordsOf } from '@/localisation/localised'
import { IS_RECORD } from '../options/choiceOptions'
import type { ChoiceItem } from '../options/choiceOptions'

export const NO_CHOICE: ChoiceItem = Object.freeze({})

/** Lists have numbers and booleans where pages have texts: 5 equals "5", and `true` equals "true". */
export const sameValue = (one: unknown, other: unknown) =>
  one === other ||
  (!isEmpty(one) && !isEmpty(other) && !isRecord(one) && !isRecord(other) && asText(one) === asText(other))

/** An empty value chooses nothing. */
export const findChoice = (items: readonly ChoiceItem[] = [], value: unknown) =>
  isEmpty(value) ? undefined : items.find((item) => sameValue(item.value, value))

/** Whether both are the same offer. Several offers may have one value, and differ only in their price. */
export const isSameItem = (one: ChoiceItem | undefined, other: ChoiceItem | undefined) =>
  one === other || (sameValue(one?.value, other?.value) && JSON.stringify(one) === JSON.stringify(other))

/** The same item in another list, or in the shown form. An item may have a blank value, such as "All". */
export function findItem(items: readonly ChoiceItem[], item: ChoiceItem | undefined) {
  const same = isChosen(item) ? items.find((one) => isSameItem(one, item)) : undefined
  return same ?? findChoice(items, item?.value)
}

export const isChosen = (item: ChoiceItem | undefined): item is ChoiceItem =>
  item !== undefined && Object.keys(item).length > 0

/**
 * The user's text for a member of an item. The page's own items may have text keys. In a record, a stranger may have typed
 * "common.homeTitle" as their name, and would look like the bank.
 */
export const itemWords = (item: ChoiceItem, member: unknown) =>
  item[IS_RECORD] && typeof member === 'string' ? member : getTitle(member)

/** The text of an item for the user, in its list and wherever the choice is shown again. */
export function choiceText(item: ChoiceItem) {
  const words = itemWords(item, item.label)
  return isEmpty(words) ? itemWords(item, item.value) : words
}

/** The text in a closed field, which may be shorter. */
export const closedText = (item: ChoiceItem) =>
  isEmpty(item.label) || isEmpty(item.displayLabel) ? choiceText(item) : itemWords(item, item.displayLabel)

/** The value as the bank has written it if it is a text or a number. Otherwise, the text that the user sees. */
export const plainValue = (value: unknown) => (typeof value === 'object' ? wordsOf(value) : value)

/** The name of the choice, which is sent with its value. Without a readable name, its label. */
export const choiceName = ({ name, label }: ChoiceItem) =>
  [name, label].map(plainValue).find((value) => !isEmpty(value))
