import { text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'
import { lacksRate } from '../page/conversion'
import { isHidden } from '../page/isHidden'
import { fieldToSend } from '../page/fieldToSend'
import { validateField } from '../page/validateField'

/** What is wrong with the field, if anything is. */
export function findError({ fields }: Engine, field: Field) {
  const { input_type, options, given } = field
  if (lacksRate(options)) return text('validation.rateNotLoaded')
  // A number that is typed twice may have one name, and is never compared with itself.
  const findOther = (name: string) => fieldToSend(fields.findAllVisible(name).filter((one) => one !== field))?.options
  return validateField(input_type, { ...options, isEntered: given.user !== undefined }, findOther)
}

/** Checks a field again if it is marked as wrong: the mistake may have gone, or be another one by now. */
export function revalidate(engine: Engine, field: Field) {
  if (field.options.error !== undefined) engine.fields.patch(field, { error: findError(engine, field) })
}

/** Writes under each field what is wrong with it, and tells whether nothing is. */
export function validateComponents(engine: Engine): boolean {
  const { fields, host } = engine
  return fields.batch(() => {
    const errors = fields.all.map((field) => {
      const error = field.isVisible ? findError(engine, field) : undefined
      fields.patch(field, { error })
      // A hidden field has no place for its words.
      if (error !== undefined && isHidden(field)) host().showToast?.(error)
      return error
    })
    return errors.every((error) => error === undefined)
  })
}
