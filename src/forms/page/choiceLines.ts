import { isEmpty } from '@/core/values/validators'
import { isRecord, readOwn } from '@/core/values/objects'
import { getTitle, wordsOf } from '@/localisation/localised'
import { getCurrencyCode, moneyText } from '@/store/bindings'
import { choiceText, itemWords } from './choices'
import { ALL_VALUES } from '../options/choiceOptions'
import type { ChoiceItem } from '../options/choiceOptions'

export type ChoiceLine = Readonly<{ caption: string; value: string; isHighLight: boolean }>

const MEMBERS = ['label', 'value', 'isHighLight', 'showCurrency', 'currencyPosition', 'isDisplayNumberFormat']

/** The members "label0", "value0" and so on, as a record for each number. */
const columnsOf = (item: ChoiceItem) =>
  Object.keys(item)
    .filter((name) => /^isHide\d+$/.test(name) && !item[name])
    .map((name) => name.slice('isHide'.length))
    .map((place) => Object.fromEntries(MEMBERS.map((member) => [member, item[member + place]])))

const partsOf = (label: readonly unknown[]) =>
  label.filter(isRecord).map((part) => ({ ...part, label: part.title, value: isEmpty(part.value) ? '-' : part.value }))

function valueText({ value, currency, showCurrency, currencyPosition, isDisplayNumberFormat }: ChoiceItem) {
  if (isEmpty(value)) return ''
  const shown = readOwn(isDisplayNumberFormat, 'enabled') ? moneyText(value, { grouped: true }) : wordsOf(value)
  if (!showCurrency) return shown
  const code = wordsOf(currency) || getCurrencyCode()
  return currencyPosition === 'prefix' ? `${code} ${shown}` : `${shown} ${code}`
}

/** The lines of an item. An item with a plain label has none. */
export function choiceLines(item: ChoiceItem): readonly ChoiceLine[] {
  const parts = item[ALL_VALUES] ?? item.label
  return (Array.isArray(parts) ? partsOf(parts) : columnsOf(item)).map((column: ChoiceItem) => ({
    caption: getTitle(column.label),
    value: valueText({ ...column, currency: column.currency ?? item.currency }),
    isHighLight: Boolean(column.isHighLight),
  }))
}

/** The price or the balance of the item, such as "Ks 2,000.00". */
export function choiceAmount({ displayAmount, showCurrency, currencyPosition }: ChoiceItem) {
  if (isEmpty(displayAmount)) return ''
  return valueText({ value: displayAmount, showCurrency, currencyPosition })
}

/** The explanation of the item's label. Missing if the list already uses it as the label. */
export function choiceNote(item: ChoiceItem) {
  const note = itemWords(item, item.description)
  return note === choiceText(item) ? '' : note
}

/** The whole item for screen readers. */
export const spokenChoice = (item: ChoiceItem) => {
  const lines = choiceLines(item).map(({ caption, value }) => (caption ? `${caption}: ${value}` : value))
  const words = lines.length > 0 ? lines : [choiceText(item), choiceNote(item), choiceAmount(item)]
  return words.filter(Boolean).join(', ')
}
