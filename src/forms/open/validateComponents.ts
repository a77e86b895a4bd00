import { text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'
import { lacksRate } from '../page/conversion'
import { isHidden } from '../page/isHidden'
import { fieldToSend } from '../page/fieldToSend'
import { wasAsked } from './remoteValidation'
import { validateField } from '../page/validateField'

/** Returns the field's error, if it has one. */
export function findError({ fields }: Engine, field: Field) {
  const { input_type, options, values } = field
  if (lacksRate(options)) return text('validation.rateNotLoaded')
  // Both fields of a number that is typed twice may have the same name. A field is never compared with itself.
  const findOther = (name: string) => fieldToSend(fields.findAllVisible(name).filter((one) => one !== field))?.options
  return validateField(input_type, { ...options, isEntered: values.user !== undefined }, findOther)
}

/** Validates a field again if it shows an error, which may be gone or different now. */
export function revalidate(engine: Engine, field: Field) {
  if (field.options.error !== undefined) engine.fields.patch(field, { error: findError(engine, field) })
}

/**
 * Whether the user has read at the last press that the bank doesn't know their number, or hasn't answered. If it matches a
 * pattern of the page, they may pay it anyway.
 */
function isReadRefusal(engine: Engine, field: Field, error: string) {
  const { regex, existValidationMsg, error: last } = field.options
  const isRead = regex !== undefined && error === existValidationMsg && error === last
  return isRead && wasAsked(engine, field)
}

/** Whether the field has an error that stops a submit. */
export function stopsSubmit(engine: Engine, field: Field) {
  const error = field.isVisible ? findError(engine, field) : undefined
  return error !== undefined && !isReadRefusal(engine, field, error)
}

/** Shows the error of each field. Returns whether none stops the submit. */
export function validateComponents(engine: Engine): boolean {
  const { fields, host } = engine
  return fields.batch(() => {
    const stopping = fields.all.filter((field) => {
      const error = field.isVisible ? findError(engine, field) : undefined
      const isStopping = error !== undefined && !isReadRefusal(engine, field, error)
      fields.patch(field, { error })
      // A hidden field can't show its error.
      if (error !== undefined && isHidden(field)) host().showToast?.(error)
      return isStopping
    })
    return stopping.length === 0
  })
}
