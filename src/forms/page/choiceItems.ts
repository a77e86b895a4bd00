import { asText } from '@/core/values/convert'
import { formatString, getValueUsingKey } from '@/core/values/paths'
import { maskString } from '@/core/text/formats'
import { isEmpty } from '@/core/values/validators'
import { isRecord, overlay, readOwn } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { choiceText } from './choices'
import { comparedEntry } from './comparedEntry'
import { dynamicFilter } from './dynamicFilter'
import { ALL_VALUES, IS_RECORD } from '../options/choiceOptions'
import type { ChoiceItem } from '../options/choiceOptions'
import type { FieldOptions, SavedData } from './types'

/**
 * Fills amounts and names into the label of the page's own item. The label of a record may be a name that a stranger has
 * typed, such as "{UserAccount.0.Email}", and would show and send the user's data.
 */
function fillItem(item: ChoiceItem, savedData: SavedData): ChoiceItem {
  const { label } = item
  if (typeof label !== 'string' || item[IS_RECORD]) return item
  const found = isRecord(item.compareWith) ? comparedEntry(item.compareWith, savedData) : undefined
  if (found) {
    const path = asText(item.responseBindFrom ?? '')
    const amount = found.entry === undefined ? {} : { displayAmount: getValueUsingKey(path, found.entry) }
    return overlay(item, { label: formatString(label, found.entry, wordsOf) }, amount)
  }
  // Values are filled only into labels that also have a dot, as in "{user.name}" or "{price} Ks.".
  return label.includes('{') && label.includes('.')
    ? overlay(item, { label: formatString(label, savedData, wordsOf) })
    : item
}

type List = Pick<FieldOptions, 'options' | 'filter' | 'displayAsMask'>

/** The item as the user sees it, and as the request has it once it is chosen. */
export function shownItem(item: ChoiceItem, { displayAsMask }: List, savedData: SavedData): ChoiceItem {
  const filled = fillItem(item, savedData)
  if (!displayAsMask?.enabled || Array.isArray(filled.label)) return filled
  return { ...filled, label: maskString(wordsOf(filled.label), displayAsMask) }
}

/** The items that a list offers to the user. */
export const choiceItems = (list: List, savedData: SavedData): readonly ChoiceItem[] =>
  dynamicFilter(list.options ?? [], list.filter).map((item) => shownItem(item, list, savedData))

/** Whether the items change with `savedData`. */
export const hasPlaceholders = ({ options = [] }: List) =>
  options.some(({ label, compareWith }) => isRecord(compareWith) || (typeof label === 'string' && label.includes('{')))

/** All texts of a row: its label, or the values of its columns. */
const shownTexts = (item: ChoiceItem) => [
  choiceText(item),
  ...(item[ALL_VALUES] ?? []).map((part) => wordsOf(readOwn(part, 'value'))),
  ...Object.entries(item)
    .filter(([name, value]) => /^value\d+$/.test(name) && !isEmpty(value))
    .map(([, value]) => wordsOf(value)),
]

/**
 * The items that show the searched text, in any letter case, or have it in one of the configured members. Hidden items
 * are never found.
 */
export function searchChoices(
  items: readonly ChoiceItem[],
  search: string,
  searchKeys: FieldOptions['searchKeys'] = [],
) {
  const wanted = search.toLowerCase()
  const seen = items.filter(({ isHide }) => !isHide)
  if (wanted === '') return seen
  const members = searchKeys.map(({ label = '' }) => label)
  return seen.filter((item) =>
    [...shownTexts(item), ...members.map((name) => wordsOf(readOwn(item, name)))].some((shown) =>
      shown.toLowerCase().includes(wanted),
    ),
  )
}
