import { asText, parseIntVal } from '@/core/values/convert'
import { removeCommas } from '@/core/money/amounts'
import { assignValue } from '../page/assignValue'
import { checkAtBank, reopenCheck } from './bankCheck'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { subscriberNumber } from '../page/subscriberNumber'
import type { FieldOptions } from '../page/types'

/** The text as the field keeps it. */
function clean(typed: string, { name = '', allowInputCase, prefixConfig = {} }: FieldOptions) {
  const text = name.toLowerCase().includes('amount') ? removeCommas(typed) : typed
  const letterCase = allowInputCase?.toLowerCase()
  const cased = letterCase === 'uppercase' ? text.toUpperCase() : letterCase === 'lowercase' ? text.toLowerCase() : text
  const showsPrefix = prefixConfig.enabled && prefixConfig.bindInRequest && prefixConfig.key !== undefined
  return (showsPrefix && subscriberNumber(cased)) || cased
}

/** Writes a value into all fields of these names, which are joined by "|". */
export const bind = ({ fields }: Engine, names: string | undefined, value: unknown) =>
  fields.findAll(names).forEach((field) => {
    fields.write(field, assignValue(field.input_type, field.options, value))
  })

/** As many characters as the field takes. Limits of amounts are no lengths. */
const isFull = ({ maxLength, minMaxBindFrom }: FieldOptions, typed: string) =>
  !minMaxBindFrom && maxLength !== undefined && typed.length === parseIntVal(maxLength)

/** Takes a text into a field. Tells whether it completes one that submits by itself. */
export function typeText(engine: Engine, field: Field, given: string): boolean {
  const typed = clean(given, field.options)
  if (typed === field.options.updatedValue) return false
  reopenCheck(engine, field)
  engine.fields.change(() => {
    engine.fields.write(field, { updatedValue: typed, isValidate: true, existValidationMsg: '', status: undefined })
    bind(engine, field.options.changeBindIn, typed)
  })
  const { isDirectSubmit, validateSuccessValue } = field.options
  const isComplete = isFull(field.options, typed)
  if (isComplete && typed !== validateSuccessValue) void checkAtBank(engine, field)
  return isComplete && isDirectSubmit === true
}

/** Takes any value that a widget reports. */
export function report(engine: Engine, field: Field, value: unknown): boolean {
  const { isTyped, keep = (same) => same } = inputTypes[field.input_type]
  if (isTyped) return typeText(engine, field, asText(value ?? ''))
  engine.fields.change(() => engine.fields.write(field, { updatedValue: keep(value) }))
  return false
}
