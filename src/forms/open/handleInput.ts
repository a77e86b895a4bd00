import { asText } from '@/core/values/convert'
import { assignValue } from '../page/assignValue'
import { validateRemotely } from './remoteValidation'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { isFull, readTyped } from '../page/typedText'

/** Takes the user's input. Returns whether it completes a field that submits automatically. */
export function handleInput(engine: Engine, field: Field, input: unknown): boolean {
  const { input_type, options } = field
  const { isTyped } = inputTypes[input_type]
  const value = isTyped && typeof input === 'string' ? readTyped(input, options) : input
  const typed = assignValue(input_type, options, value).updatedValue
  if (isTyped && typed === options.updatedValue) return false
  engine.fields.batch(() => engine.fields.setValue(field, 'user', { value }))
  if (!isTyped || !isFull(asText(typed), options)) return false
  if (typed !== options.validateSuccessValue) void validateRemotely(engine, field)
  return options.isDirectSubmit === true
}
