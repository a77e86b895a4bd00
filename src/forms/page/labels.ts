import { DateTimeUtils } from '@/core/time/dateTime'
import { parseIntVal } from '@/core/values/convert'
import { ZERO } from '@/core/money/amount'
import { formatString, getValueUsingKey } from '@/core/values/paths'
import { currencyNames } from '@/core/text/currencyNames'
import { maskString } from '@/core/text/formats'
import { fillWording, plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { oneLine, spokenLine } from '@/core/text/oneLine'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty, isRecord, readOwn } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { findText, text } from '@/localisation/strings'
import { formatNumber, getCurrencyCode, readAmount } from '@/store/bindings'
import { itemWords } from './choices'
import { comparedEntry } from './comparedEntry'
import { neverMissing } from './inputs/checks'
import { isMasked } from './isMasked'
import type { FindChosen, InputRow } from './inputs/row'
import type { FieldOptions, SavedData } from './options'

const NOTHING = '-'

/** The value of the first binding that the page has. */
function readValue(options: FieldOptions, savedData: SavedData, findChosen: FindChosen): unknown {
  const { defaultValue = '', displayValue = {}, compareWith, responseBindFrom, showCurrency } = options
  const { bindFrom, bindParam } = displayValue
  if (displayValue.enabled && bindFrom !== undefined && bindParam !== undefined) {
    const item = findChosen(bindFrom)
    return item ? itemWords(item, readOwn(item, bindParam)) : defaultValue
  }
  if (typeof compareWith === 'object' && compareWith.enabled && !isObjectEmpty(savedData)) {
    const entry = comparedEntry(compareWith, savedData)?.entry
    return entry === undefined ? defaultValue : getValueUsingKey(responseBindFrom, entry)
  }
  const found = getValueUsingKey(responseBindFrom, savedData)
  // Zero is an amount, too: nothing has to be paid.
  if (showCurrency && found === 0 && isEmpty(defaultValue)) return formatNumber(ZERO)
  return found || defaultValue
}

const currencies = new RegExp(currencyNames, 'i')

/**
 * An unknown amount has no currency: "Ks 0.00" would mean that nothing is due. "1,500 MMK" has one already: the payment
 * couldn't read "Ks 1,500 MMK".
 */
function withCurrency(value: string, position = 'prefix') {
  const code = getCurrencyCode()
  if (value === NOTHING || value.includes(code) || currencies.test(value)) return value
  return position === 'prefix' ? `${code} ${value}` : `${value} ${code}`
}

function group(value: string, length: string | undefined) {
  const size = parseIntVal(length)
  return size > 0 ? (value.match(new RegExp(`.{1,${size}}`, 'gsu')) ?? []).join('-') : value
}

/** Each step changes the result of the one before. */
function formatValue(value: string, options: FieldOptions): string {
  const { isNumberFormat, displayAsDate, showCurrency, currencyPosition, groupCharacter, displayAsMask } = options
  const isDate = displayAsDate?.enabled
  const amount = isNumberFormat?.enabled && !isDate ? readAmount(value) : undefined
  let shown = amount ? formatNumber(amount) : value
  if (showCurrency) shown = withCurrency(shown, currencyPosition)
  if (isDate && displayAsDate.format !== undefined) shown = DateTimeUtils.rewriteDate(shown, displayAsDate.format)
  if (groupCharacter?.enabled) shown = group(shown, groupCharacter.length)
  return displayAsMask?.enabled ? maskString(shown, { lastCharacters: 0, ...displayAsMask }) : shown
}

const MASKED = /&STARTMASKING&(.*?)&ENDMASKING&/s

/** "&STARTMASKING&1234567890&ENDMASKING&" hides that part. */
function maskPart(template: string, mask: FieldOptions['displayAsMask']) {
  if (!mask?.enabled || !(parseIntVal(mask.lastCharacters) > 0)) return template
  return template.replace(MASKED, (_, part: string) => maskString(part, mask))
}

/** `write` limits the values that are filled in. */
function readLabelText(options: FieldOptions, savedData: SavedData, write: (value: string) => string): Wording {
  const { text: line, label = '', displayAsMask } = options
  // Tags would split the hidden part, and some of it would be visible.
  const template = (line ?? label).replace(MASKED, plainWords)
  const words = fillWording(template, (part) =>
    maskPart(
      formatString(part, savedData, (value) => write(wordsOf(value))),
      displayAsMask,
    ),
  )
  if (typeof words !== 'string' || !words.startsWith('error.message.')) return words
  return findText(words) ?? text('error.message.serverError2')
}

/** The text of a label, and the value beside it, for the page and the request. */
function readLabel(options: FieldOptions, savedData: SavedData, findChosen: FindChosen) {
  const { displayValue, compareWith, responseBindFrom } = options
  const isBound =
    displayValue?.enabled || (typeof compareWith === 'object' && compareWith.enabled) || responseBindFrom !== undefined
  const value = readValue(options, savedData, findChosen)
  const found = isEmpty(value) ? (isBound ? NOTHING : '') : wordsOf(value)
  return {
    shownText: readLabelText(options, savedData, oneLine),
    spokenText: plainWords(readLabelText(options, savedData, spokenLine)),
    shownValue: found && formatValue(found, options),
  }
}

/** It sends the value that it shows, such as "Ks 1,000.00". But of a number in stars, the bank needs all digits. */
export const labelInput: InputRow = {
  isMissing: neverMissing,
  words: (options, key) => (isMasked(options) ? { [key]: options.shownValue ?? '' } : {}),
  compute(options, ...known) {
    const shown = readLabel(options, ...known)
    const value = readValue(options, ...known)
    const rawValue = isRecord(value) ? wordsOf(value) : value
    return { ...shown, rawValue, updatedValue: isMasked({ ...options, rawValue }) ? rawValue : shown.shownValue }
  },
}

export const noteInput: InputRow = {
  isMissing: neverMissing,
  compute: (options, savedData) => readLabel(options, savedData, () => undefined),
}
