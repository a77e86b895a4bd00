import { writeDistance } from '@/core/text/distance'
import type { DistanceStyle } from '@/core/text/distance'
import { formtedMobileNumber } from '@/core/text/formats'
import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { getTitle, wordsOf } from '@/localisation/localised'
import { findText } from '@/localisation/strings'
import { getPrecision, moneyText } from '@/store/bindings'
import { comparedEntry } from '../page/comparedEntry'

type Mapping = Readonly<{ key?: string; label?: unknown; icon?: string; color?: string }>

/**
 * Where a line finds its value in a record, and how it formats it. `valueItems` has one for each of the bank's
 * tables.
 */
export type ValueItem = Readonly<{
  /** A path, or several, separated by "#": the first one with a value counts. */
  path?: string
  /** A text that needs no path. */
  fixed?: string
  /** Reads the path in the entry of a list that matches, if there is one. */
  compareWith?: Parameters<typeof comparedEntry>[0]
  mapping?: readonly Mapping[]
  /** Whether "firstName|lastName" as the label of a mapping is a list of paths. */
  hasPathsInLabels?: boolean
  /** The app's own text for the value has a key of this prefix and the value. */
  dictionary?: string
  /** The pattern of a date. */
  format?: string
  /** `money` comes with its currency. */
  as?: 'amount' | 'money' | 'phone'
  /** Where the currency stands. By default, before the amount. */
  code?: 'before' | 'after'
  distance?: DistanceStyle
  /** The text for a missing value. Without it, a missing amount is shown as zero. */
  nothing?: string
}>

function find({ path = '', fixed }: ValueItem, record: unknown): unknown {
  if (path === '') return fixed
  for (const one of path.split('#')) {
    const value = getValueUsingKey(one, record)
    if (!isEmpty(value)) return value
  }
  return undefined
}

/** The entry of the mapping for the record's value. It can have an icon and a colour, too. */
export function mappingFor(item: ValueItem, record: unknown): Mapping | undefined {
  const value = asText(find(item, record) ?? '')
  return item.mapping?.find(({ key }) => key === value)
}

function readWords(item: ValueItem, record: unknown): string {
  const { hasPathsInLabels, dictionary } = item
  const label = mappingFor(item, record)?.label
  const hasPaths = hasPathsInLabels && typeof label === 'string' && label.includes('|')
  const found =
    label === undefined
      ? wordsOf(find(item, record))
      : hasPaths
        ? wordsOf(getValueUsingKey(label, record))
        : getTitle(label)
  return (dictionary !== undefined && findText(dictionary + found)) || found
}

/** The text of a line about a record. */
export function fieldValue(item: ValueItem, record: unknown): string {
  const entry = item.compareWith && comparedEntry(item.compareWith, record)?.entry
  const found = entry === undefined ? readWords(item, record) : wordsOf(find(item, entry))
  const { as, distance, format, nothing } = item
  const words = isEmpty(format) || isEmpty(found) ? found : DateTimeUtils.rewriteDate(found, format)
  if (distance) return writeDistance(words, distance, getPrecision()) ?? nothing ?? ''
  if (as === 'amount' || as === 'money') {
    if (isEmpty(words) && nothing !== undefined) return nothing
    return moneyText(words, { grouped: true, code: as === 'money' ? (item.code ?? 'before') : undefined })
  }
  if (isEmpty(words)) return nothing ?? ''
  return as === 'phone' ? formtedMobileNumber(words) : words
}
