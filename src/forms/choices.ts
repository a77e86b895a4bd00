import { asText } from '../core/convert'
import { isEmpty } from '../core/validators'
import { isRecord } from '../core/values'
import type { ChoiceItem } from './options'

export const NO_CHOICE: ChoiceItem = Object.freeze({})

/** Lists hold numbers where pages hold texts: 5 and "5" are the same value. */
export const sameValue = (one: unknown, other: unknown) =>
  one === other ||
  (!isEmpty(one) && !isEmpty(other) && !isRecord(one) && !isRecord(other) && asText(one) === asText(other))

/** Nothing is chosen by an empty value. */
export const findChoice = (items: readonly ChoiceItem[] = [], value: unknown) =>
  isEmpty(value) ? undefined : items.find((item) => sameValue(item.value, value))

export const isChosen = (item: ChoiceItem | undefined): item is ChoiceItem =>
  item !== undefined && Object.keys(item).length > 0
