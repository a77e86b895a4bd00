import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isRecord, overlay, readOwn } from '@/core/values/objects'
import { findText } from '@/localisation/strings'
import { getTitle, wordsOf } from '@/localisation/localised'
import { getCurrencyCode } from '@/store/bindings'
import { ALL_VALUES, IS_RECORD } from '../options/choiceOptions'
import type { ChoiceItem, DisplayColumn, ExternalURL, LabelColumn } from '../options/choiceOptions'

/** With this key, the list is read from the answer about the user's account. */
export const ACCOUNT = 'useGetUserAccountReducer'

/** "firstName|lastName" gives both, separated by a space. */
const joined = (path: string, entry: unknown): unknown =>
  path.includes('|')
    ? path
        .split('|')
        .map((part) => wordsOf(getValueUsingKey(part, entry)))
        .join(' ')
    : getValueUsingKey(path, entry)

/** Without a key, `data` is a list, a record of entries by number, or the only entry. */
function entriesOf(answer: unknown, listKey: string | undefined): readonly unknown[] {
  const data = listKey === undefined ? readOwn(answer, 'data') : getValueUsingKey(listKey, answer)
  if (Array.isArray(data)) return data
  if (listKey !== undefined || !isRecord(data)) return []
  const [first] = Object.keys(data)
  return first === undefined ? [] : /^\d/.test(first) ? Object.values(data) : [data]
}

const fillColumns = (columns: readonly LabelColumn[], entry: unknown) =>
  columns.map((column) => ({ ...column, value: joined(column.value ?? '', entry), currency: getCurrencyCode() }))

/** The lines of a card in a list, as members "label0", "value0" and so on. */
function withColumns(entry: ChoiceItem, columns: readonly DisplayColumn[]): ChoiceItem {
  const lines = columns.map((column, index) => {
    const value = getValueUsingKey(column.value, entry)
    return {
      [`label${index}`]: column.label ?? '',
      [`value${index}`]: value,
      [`isHighLight${index}`]: column.isHighlight,
      [`showCurrency${index}`]: column.showCurrency,
      [`currencyPosition${index}`]: column.currencyPosition,
      [`isDisplayNumberFormat${index}`]: column.isDisplayNumberFormat,
      [`isHide${index}`]: column.isHide ?? false,
      ...(column.displaySelected && { label: value }),
      ...(column.valueSendInAPI && { value }),
    }
  })
  return overlay(entry, { image0: getValueUsingKey(columns[0]?.image, entry), currency: getCurrencyCode() }, ...lines)
}

function labelOf(entry: ChoiceItem, { label = '', isFromLanguageConstant }: ExternalURL, type: string | undefined) {
  const columns = typeof label === 'string' ? [] : label
  const inClosedField = columns.filter(({ displayInSelect }) => displayInSelect)
  // Two accounts may have the same bank, or no nickname, so one of the values isn't enough.
  if (type === 'withMultipleValue' && columns.length > 0) {
    return fillColumns(inClosedField.length > 0 ? inClosedField : columns, entry)
  }
  const path = typeof label === 'string' ? label : inClosedField[0]?.value
  const found = getValueUsingKey(path, entry)
  if (found === null) return entry.label
  if (isRecord(found) && !path?.includes('|')) return getTitle(found)
  const text = joined(path ?? '', entry)
  return isFromLanguageConstant === undefined ? text : findText(isFromLanguageConstant + asText(text)) || text
}

function toItem(entry: ChoiceItem, source: ExternalURL, type: string | undefined): ChoiceItem {
  const { displayResponse = [], label, value = '', image = '' } = source
  const [first] = displayResponse
  if (first?.label !== undefined || first?.value !== undefined) return withColumns(entry, displayResponse)
  const icon = readOwn(entry, image)
  const item = overlay(
    entry,
    { label: labelOf(entry, source, type), value: joined(value, entry) },
    icon === undefined ? {} : { icon },
  )
  const isMultiple = type === 'withMultipleValue' && typeof label === 'object'
  return isMultiple ? { ...item, [ALL_VALUES]: fillColumns(label, entry) } : item
}

/** The page's own options, with the values of the user's account. */
const withAccountValues = (items: readonly ChoiceItem[], account: unknown) =>
  items.map((item) =>
    overlay(item, { value: getValueUsingKey(asText(item.responseBindFromValue ?? item.value ?? ''), account) }),
  )

/** The entries of a list in the bank's answer, without those that have neither a text nor a value. */
export function parseListResponse(
  answer: unknown,
  source: ExternalURL = {},
  { type, accountOptions = [] }: { type?: string; accountOptions?: readonly ChoiceItem[] } = {},
): readonly ChoiceItem[] {
  if (source.listKey === ACCOUNT) return withAccountValues(accountOptions, answer)
  return entriesOf(answer, source.listKey)
    .filter(isRecord)
    .map((entry): ChoiceItem => ({ ...toItem(entry, source, type), [IS_RECORD]: true }))
    .filter(({ label, value, value0 }) => [label, value, value0].some((member) => !isEmpty(member)))
}
