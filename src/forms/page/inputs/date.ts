import { DateTimeUtils } from '@/core/time/dateTime'
import { dateValue, isNoDate, rewriteValue } from '@/core/time/dateValue'
import { asText, parseIntVal } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import type { FieldOptions } from '../options'
import { checkPattern, invalidText, isBlank } from './checks'
import type { FindOptions, InputRow } from './row'

const MONTH = 'MM/YYYY'

function dateOf({ updatedValue, format }: FieldOptions, pattern = 'YYYY-MM-DD') {
  const value = asText(updatedValue)
  return rewriteValue(value, pattern, format) || value
}

/** By the number that the page uses for the unit. */
const units = { '0': 'years', '1': 'years', '2': 'months', '3': 'days' } as const
const isUnit = (type: string): type is keyof typeof units => Object.hasOwn(units, type)

/** The date must come after that of another field, and be nearer than the limit. */
function checkRange(options: FieldOptions, from: FieldOptions) {
  const { ageLimit, type = '3' } = options.validateAge ?? {}
  const unit = isUnit(type) ? units[type] : 'days'
  if (isEmpty(from.updatedValue)) return undefined
  const distance = DateTimeUtils.getDateDiff(dateOf(from), dateOf(options), unit)
  const limit = ageLimit === undefined ? Infinity : parseIntVal(ageLimit)
  if (!(distance < limit)) return invalidText(options)
  // In days, because less than a whole month counts as 0 months.
  if (DateTimeUtils.getDateDiff(dateOf(from), dateOf(options), 'days') >= 0) return undefined
  return text('common.dateGreterValidation', { fromDate: from.label ?? '', toDate: options.label ?? '' })
}

function checkDate(options: FieldOptions, find: FindOptions) {
  const { required, format, validateAge = {} } = options
  if (!required) return undefined
  if (validateAge.enabled && validateAge.compareFrom !== undefined) {
    const from = find(validateAge.compareFrom)
    return from && checkRange(options, from)
  }
  if (validateAge.enabled) {
    const age = DateTimeUtils.getDateDiff(dateOf(options))
    if (!(age >= parseIntVal(validateAge.ageLimit))) return invalidText(options)
  }
  return checkPattern(options, dateOf(options, format))
}

/** Fields of both types can ask for only a month and its year. */
const inFormat = (mode: 'date' | 'time', standard: string): InputRow => ({
  configure(options) {
    const format = options.type === 'monthYear' ? MONTH : standard
    return { format, displayFormat: format, ...options }
  },
  normalize: (value) => (isNoDate(asText(value ?? '')) ? '' : value),
  isMissing: isBlank,
  check: checkDate,
  words({ type, updatedValue, format, displayFormat }, key) {
    const kind = type === 'monthYear' ? 'month' : mode
    return { [key]: dateValue({ kind, value: asText(updatedValue ?? ''), format, displayFormat }).shown }
  },
})

export const dateInput = inFormat('date', 'YYYY-MM-DD')
export const timeInput = inFormat('time', 'HH:mm')
