import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { getTitle, wordsOf } from '@/localisation/localised'
import type { ChoiceItem } from '../options/choiceOptions'

export const NO_CHOICE: ChoiceItem = Object.freeze({})

/** Lists hold numbers and switches where pages hold texts: 5 and "5" are the same value, as are `true` and "true". */
export const sameValue = (one: unknown, other: unknown) =>
  one === other ||
  (!isEmpty(one) && !isEmpty(other) && !isRecord(one) && !isRecord(other) && asText(one) === asText(other))

/** Nothing is chosen by an empty value. */
export const findChoice = (items: readonly ChoiceItem[] = [], value: unknown) =>
  isEmpty(value) ? undefined : items.find((item) => sameValue(item.value, value))

/** Whether both are one offer. Several may have one value, and differ in nothing but their price. */
export const isSameItem = (one: ChoiceItem | undefined, other: ChoiceItem | undefined) =>
  one === other || (sameValue(one?.value, other?.value) && JSON.stringify(one) === JSON.stringify(other))

/** The item in another list, or as it is shown. */
export function findItem(items: readonly ChoiceItem[], item: ChoiceItem | undefined) {
  const alike = isEmpty(item?.value) ? [] : items.filter(({ value }) => sameValue(value, item?.value))
  return alike.find((one) => isSameItem(one, item)) ?? alike[0]
}

export const isChosen = (item: ChoiceItem | undefined): item is ChoiceItem =>
  item !== undefined && Object.keys(item).length > 0

/** What the user reads of an item, in its list and wherever the choice is told once more. */
export const choiceText = ({ label, value }: ChoiceItem) => getTitle(isEmpty(label) ? value : label)

/** The same in a closed field, for which the item may have a shorter text. */
export const closedText = (item: ChoiceItem) =>
  isEmpty(item.label) || isEmpty(item.displayLabel) ? choiceText(item) : getTitle(item.displayLabel)

/** As the bank has written it, if that is a mere text or number, else as the user reads it. */
export const plainValue = (value: unknown) => (typeof value === 'object' ? wordsOf(value) : value)

/** What the bank is told of the choice beside its value: the item's name, or its label where no name can be read. */
export const choiceName = ({ name, label }: ChoiceItem) =>
  [name, label].map(plainValue).find((value) => !isEmpty(value))
