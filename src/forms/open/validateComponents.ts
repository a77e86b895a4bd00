import type { Engine } from './engine'
import { validateField } from '../page/validateField'

/** Writes under each field what is wrong with it, and tells whether nothing is. */
export function validateComponents({ fields, findSeen, given }: Engine): boolean {
  const find = (name: string) => findSeen(name)?.options
  return fields.change(() => {
    const errors = fields.all.map((field) => {
      const error = field.isShown ? validateField(field.input_type, field.options, find) : undefined
      fields.write(field, { error })
      // A hidden field has no place for its words.
      if (error !== undefined && field.input_type === 'hidden') given().showToast?.(error)
      return error
    })
    return errors.every((error) => error === undefined)
  })
}
