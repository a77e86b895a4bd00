import { ZERO } from '@/core/money/amount'
import type { Amount } from '@/core/money/amount'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { amountToWord, money, readAmount } from '@/store/bindings'
import { sameValue } from './choices'
import type { InputRow } from './inputs/row'
import type { TotalParameter } from '../options/fieldOptions'
import type { FieldOptions, SavedData } from './types'

/** A path into `savedData`, or into the one entry of a list, such as the fee of a kind. */
function readPart(parameter: TotalParameter, listKey: string | undefined, savedData: SavedData): unknown {
  const { responseParam = '', operator, compareKey, compareValue } = parameter
  const isOfList = operator && compareKey && compareValue && !/request|response/.test(responseParam)
  if (!isOfList) return getValueUsingKey(responseParam, savedData)
  const list = getValueUsingKey(listKey, savedData)
  const entries: readonly unknown[] = Array.isArray(list) ? list : []
  const entry = entries.find((one) => sameValue(readOwn(one, compareKey), compareValue))
  return entry && getValueUsingKey(responseParam, entry)
}

/** Nothing if a part of it can't be read: the rest would pass for the whole. */
function totalOf(options: FieldOptions, savedData: SavedData): Amount | undefined {
  const { calculation = {}, responseBindFrom, defaultValue } = options
  const { enabled = true, listKey, parameters = [] } = calculation
  if (!enabled || parameters.length === 0) {
    const value = getValueUsingKey(responseBindFrom, savedData)
    return readAmount([value, defaultValue, 0].find((one) => !isEmpty(one)))
  }
  return parameters.reduce<Amount | undefined>((total, parameter) => {
    const value = readPart(parameter, listKey, savedData)
    if (isEmpty(value) || !total) return total
    const amount = readAmount(value)
    if (!amount) return undefined
    return parameter.operator === '+' ? total.plus(amount) : parameter.operator === '-' ? total.minus(amount) : total
  }, ZERO)
}

/** The total of a page, in figures and in words. */
function readTotal(options: FieldOptions, savedData: SavedData) {
  const { showCurrency, currencyPosition, displayInString } = options
  const total = totalOf(options, savedData)
  if (!total) return { shownText: '', shownValue: '-' }
  const code = showCurrency ? (currencyPosition === 'prefix' ? 'before' : 'after') : undefined
  return {
    shownText: displayInString ? amountToWord(total) : '',
    shownValue: money(total, { grouped: true, code }),
  }
}

export const totalInput: InputRow = {
  show(options, savedData) {
    const shown = readTotal(options, savedData)
    return { ...shown, updatedValue: shown.shownValue }
  },
}
