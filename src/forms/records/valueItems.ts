import { getCurrencyCode } from '@/store/bindings'
import type { ValueItem } from './fieldValue'
import type { LabelValueField, PreviewRow } from '../options/fieldOptions'

/** Shown for a missing value. */
export const NO_VALUE = '-'

const patternOf = ({ displayAsDate }: Pick<LabelValueField, 'displayAsDate'>) =>
  displayAsDate?.enabled ? displayAsDate.format : undefined

/** One of the values on a card about a record. The third one is a phone number. */
export const cardItem = (pair: LabelValueField, place: number): ValueItem => ({
  path: pair.value,
  compareWith: pair.compareWith,
  mapping: pair.mapping,
  format: patternOf(pair),
  distance: pair.distanceCalculate ? { to: pair.distanceConvertTo, unit: pair.distanceUnit } : undefined,
  as: pair.showCurrency ? 'money' : place === 2 ? 'phone' : undefined,
  nothing: NO_VALUE,
})

/** A line of a linked account. */
export const accountItem = ({ value, showCurrency, currencyPosition }: LabelValueField): ValueItem => ({
  path: value,
  as: showCurrency ? 'money' : undefined,
  code: currencyPosition === 'prefix' ? 'before' : 'after',
  nothing: '',
})

/** A line of the user's entries so far. */
export const previewItem = (row: PreviewRow): ValueItem => ({
  path: row.responseBindFrom,
  fixed: row.value,
  format: patternOf(row),
  nothing: NO_VALUE,
})

type ListCell = Pick<ValueItem, 'mapping' | 'format'> & Readonly<{ value?: string; considerFromDisctionary?: boolean }>

/** A cell of a list's row. */
export const cellItem = (cell: ListCell, isAmount: boolean): ValueItem => ({
  path: cell.value,
  mapping: cell.mapping,
  hasPathsInLabels: true,
  dictionary: cell.considerFromDisctionary ? 'passbookview.' : undefined,
  format: cell.format,
  as: isAmount ? 'amount' : undefined,
})

type CouponCell = Readonly<{ value?: string; showCurrency?: boolean; isDecimal?: boolean }>

/** A cell of a coupon. Its currency has a cell of its own. */
export const couponItem = ({ value, showCurrency, isDecimal }: CouponCell): ValueItem =>
  showCurrency ? { fixed: getCurrencyCode() } : { path: value, as: isDecimal ? 'amount' : undefined }
