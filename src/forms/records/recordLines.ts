import { ListItemType } from '@/core/constants'
import { DateTimeUtils } from '@/core/time/dateTime'
import { isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { getTitle, wordsOf } from '@/localisation/localised'
import { fieldValue, mappingFor } from './fieldValue'
import type { ListCellConfig } from '../options/listOptions'
import type { FieldOptions } from '../page/types'
import { cellItem } from './valueItems'

type Record = Readonly<{ [name: string]: unknown }>

export type ListCell = Readonly<{
  config: ListCellConfig
  /** With "none", the cell above uses this place, too. */
  kind: 'words' | 'amount' | 'icon' | 'none'
  label: string
  value: string
  icon?: string
  /** Of the icon or the amount. */
  color?: string
  /** Shows whether money came in or went out. */
  mark?: Readonly<{ text: string; isBehind: boolean }>
}>

export type ListLine = Readonly<{
  key: string
  record: Record
  /** The heading for this record and the following ones. Missing if the record above has the same. */
  group?: string
  cells: readonly ListCell[]
}>

const { Type_String, Type_Date, Type_Icon, Type_FontAwesome, Type_SVG, Type_Amount } = ListItemType
const icons: readonly unknown[] = [Type_Icon, Type_FontAwesome, Type_SVG]

function markOf({ showCRDR }: ListCellConfig, record: Record) {
  const { enabled, parameter = '', mapping = [] } = showCRDR ?? {}
  const value = enabled ? readOwn(record, parameter) : undefined
  return isEmpty(value) ? undefined : mapping.find(({ key }) => key === value)
}

function readCell(config: ListCellConfig, record: Record): ListCell {
  const { type, color } = config
  const item = cellItem(config, type === Type_Amount)
  const words = { config, label: getTitle(config.label), value: fieldValue(item, record) }
  if (type === Type_String || type === Type_Date) return { ...words, kind: 'words', color }
  if (type === Type_Amount) {
    const { icon, iconPosition, color: own = color } = markOf(config, record) ?? {}
    const mark = icon === undefined ? undefined : { text: icon, isBehind: iconPosition === 'postfix' }
    return { ...words, kind: 'amount', color: own, mark }
  }
  const mapping = icons.includes(type) ? mappingFor(item, record) : undefined
  // Only themed icons have colours of their own.
  const isDrawn = mapping?.icon !== undefined && (type === Type_SVG || mapping.color !== undefined)
  return { ...words, kind: isDrawn ? 'icon' : 'none', icon: mapping?.icon, color: mapping?.color }
}

function groupOf(
  record: Record,
  { enabled, responseParam = '', type, formatDate }: NonNullable<FieldOptions['groupBy']>,
) {
  const value = enabled ? wordsOf(readOwn(record, responseParam)) : ''
  return type === 'Date' && !isEmpty(formatDate) && !isEmpty(value)
    ? DateTimeUtils.rewriteDate(value, formatDate)
    : value
}

/** The records of a list as the page shows them, on the screen and in a file. */
export function recordLines(records: unknown, { field_list = [], groupBy = {} }: FieldOptions): readonly ListLine[] {
  const known = Array.isArray(records) ? records.filter(isRecord) : []
  const groups = known.map((record) => groupOf(record, groupBy))
  return known.map((record, place) => ({
    key: String(place),
    record,
    group: groups[place] !== '' && groups[place] !== groups[place - 1] ? groups[place] : undefined,
    cells: field_list.map((config) => readCell(config, record)),
  }))
}
