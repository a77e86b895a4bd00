import { ZERO } from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { amountToWord, money, readAmount, readCharge } from '@/store/bindings'
import { sameValue } from './choices'
import { neverMissing } from './inputs/checks'
import type { InputRow } from './inputs/row'
import type { TotalParameter } from '../options/fieldOptions'
import type { FieldOptions, SavedData } from './options'

/**
 * Reads a path in `savedData`, or in one entry of a list, such as the fee of a kind. A list without this entry
 * gives 0.
 */
function readPart(parameter: TotalParameter, listKey: string | undefined, savedData: SavedData): unknown {
  const { responseParam = '', operator, compareKey, compareValue } = parameter
  const isOfList = operator && compareKey && compareValue && !/request|response/.test(responseParam)
  if (!isOfList) return getValueUsingKey(responseParam, savedData)
  const list = getValueUsingKey(listKey, savedData)
  if (!Array.isArray(list)) return undefined
  const entry = (list as unknown[]).find((one) => sameValue(readOwn(one, compareKey), compareValue))
  return entry ? getValueUsingKey(responseParam, entry) : 0
}

/**
 * `undefined` if a part can't be read, since the user would take the rest for the total, or if all parts are
 * missing.
 */
function totalOf(options: FieldOptions, savedData: SavedData): Amount | undefined {
  const { calculation = {}, responseBindFrom, defaultValue } = options
  const { enabled = true, listKey, parameters = [] } = calculation
  if (!enabled || parameters.length === 0) {
    const value = getValueUsingKey(responseBindFrom, savedData)
    const isFree = responseBindFrom === undefined && isEmpty(defaultValue)
    return isFree ? ZERO : readAmount(isEmpty(value) ? defaultValue : value)
  }
  const parts = parameters.map((parameter) => readPart(parameter, listKey, savedData))
  if (parts.every(isEmpty)) return undefined
  return parts.reduce<Amount | undefined>((total, part, place) => {
    const { operator } = parameters[place]!
    const amount = readCharge(part)
    if (!total || !amount) return undefined
    return operator === '+' ? total.plus(amount) : operator === '-' ? total.minus(amount) : total
  }, ZERO)
}

/** The total of a page, in digits and in words. */
function readTotal(options: FieldOptions, savedData: SavedData) {
  const { showCurrency, currencyPosition, displayInString } = options
  const total = totalOf(options, savedData)
  if (!total) return { shownText: '', shownValue: '-', rawValue: undefined }
  const code = showCurrency ? (currencyPosition === 'prefix' ? 'before' : 'after') : undefined
  return {
    shownText: displayInString ? amountToWord(total) : '',
    shownValue: money(total, { grouped: true, code }),
    rawValue: total.toFixed(),
  }
}

export const totalInput: InputRow = {
  isMissing: neverMissing,
  compute(options, savedData) {
    const shown = readTotal(options, savedData)
    return { ...shown, updatedValue: shown.shownValue }
  },
}
