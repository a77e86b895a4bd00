import { text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'
import { lacksRate } from '../page/conversion'
import { isHidden } from '../page/isHidden'
import { fieldToSend } from '../page/fieldToSend'
import type { FieldOptions } from '../page/types'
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
 * Whether the user has read at the last press that the bank doesn't know their number. If the page has a pattern for it, they
 * may pay the number anyway.
 */
const isReadRefusal = ({ regex, existValidationMsg, error: last }: FieldOptions, error: string | undefined) =>
  regex !== undefined && error === existValidationMsg && error === last

/** Shows the error of each field. Returns whether none stops the page. */
export function validateComponents(engine: Engine): boolean {
  const { fields, host } = engine
  return fields.batch(() => {
    const errors = fields.all.map((field) => {
      const error = field.isVisible ? findError(engine, field) : undefined
      if (isReadRefusal(field.options, error)) return undefined
      fields.patch(field, { error })
      // A hidden field can't show its error.
      if (error !== undefined && isHidden(field)) host().showToast?.(error)
      return error
    })
    return errors.every((error) => error === undefined)
  })
}
