import { asText } from '@/core/values/convert'
import { toFixedPoint } from '@/core/values/decimal'
import { formatWording, getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { readOwn } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { getPrecision, readAmount } from '@/store/bindings'
import { assignValue } from './assignValue'
import { inputTypes } from './inputTypes'
import { normalizeSchedule } from './inputs/schedule'
import { mapFields } from './mapFields'
import type { FieldDescriptor, FieldOptions, FieldRow, InputType, SavedData, WalletSide } from './types'

/** Gives the value of a path that the context doesn't have, such as the user's number or the id of this payment. */
type Fallback = (path: string) => unknown

type Bind = (options: FieldOptions, context: SavedData, fallback: Fallback) => FieldOptions

/** Plain options of a wallet field. All other texts of its sides are paths. */
const ownNames = ['extrernalId', 'isCurrency', 'name', 'type', 'externalURL']

function bindSide(side: WalletSide | undefined, context: SavedData): WalletSide | undefined {
  const paths = Object.entries(side ?? {}).filter(
    ([name, path]) => typeof path === 'string' && !ownNames.includes(name),
  )
  const values = paths.map(([name, path]) => [name, getValueUsingKey(asText(path), context)] as const)
  const found = values.filter(([, value]) => !isEmpty(value)).map(([name, value]) => [name, wordsOf(value)])
  return side && { ...side, ...Object.fromEntries(found) }
}

const scheduleNames = ['occurrenceType', 'weeks', 'month', 'times', 'periods', 'startDate', 'endDate']

/** Input types that take more than one value, or none from `responseBindFrom`. */
const special: { readonly [Type in InputType]?: Bind } = {
  occurrence(options, context) {
    const found = scheduleNames.map((name) => [name, readOwn(context, name)] as const)
    const schedule = Object.fromEntries(found)
    // A record without a recurrence keeps the present one. A bill has its own month.
    if (normalizeSchedule(schedule).type === '') return options
    return { ...options, ...assignValue('occurrence', options, schedule) }
  },
  quantity(options, context) {
    const value = getValueUsingKey(options.amount?.responseBindFrom, context)
    return isEmpty(value) ? options : { ...options, amount: { ...options.amount, defaultValue: value } }
  },
  'service-card': (options, context) => ({ ...options, data: context }),
  'wallet-widget': (options, context) =>
    options.responseBindFrom === undefined
      ? options
      : { ...options, from: bindSide(options.from, context), to: bindSide(options.to, context) },
}

/** The page has limits as amounts, or as paths to amounts. */
function bindLimits(options: FieldOptions, context: SavedData): FieldOptions {
  const read = (limit: string | undefined) => {
    const value = getValueUsingKey(limit, context)
    return [value, limit].find((one) => readAmount(one) !== undefined)
  }
  const [min, max] = [read(options.minLength), read(options.maxLength)]
  const least = readAmount(1)
  return {
    ...options,
    minLength: min === undefined ? least && toFixedPoint(least, getPrecision()) : asText(min),
    maxLength: max === undefined ? undefined : asText(max),
  }
}

/** The options of one field, filled with known values. */
export function bindField(field: FieldDescriptor, context: SavedData, fallback: Fallback): FieldOptions {
  const { input_type, options } = field
  const bind = special[input_type]
  if (bind) return bind(options, context, fallback)

  const path = options.responseBindFrom
  const found = getValueUsingKey(path, context)
  const value = isEmpty(found) && path !== undefined ? fallback(path) : found
  const helpText = options.helpText && formatWording(options.helpText, context, wordsOf)
  const bound = { ...options, helpText, ...(!isEmpty(value) && assignValue(input_type, options, value)) }
  const hasLimits = options.minMaxBindFrom && inputTypes[input_type].isTyped
  return hasLimits ? bindLimits(bound, context) : bound
}

/** The rows of a page, with the screen's known values as defaults. The given rows aren't changed. */
export const bindFields = (
  rows: readonly FieldRow[],
  context: SavedData,
  fallback: Fallback = () => undefined,
): readonly FieldRow[] => mapFields(rows, (field) => bindField(field, context, fallback))
