import { plainWords } from '@/core/text/markup'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { pressBelow } from './pressButton'
import { findError } from './validateComponents'

const takesKeys = ({ input_type, isVisible, options }: Field) =>
  isVisible && inputTypes[input_type].isTyped && options.type !== 'hidden' && !options.isDisabled

/** Row by row, as people read: the text before the field, or the one after it. */
function textBeside({ fields }: Engine, field: Field, step: -1 | 1) {
  const texts = fields.all.filter((one) => one === field || takesKeys(one))
  return texts[texts.indexOf(field) + step]
}

/** Whether only a button follows the field's row. */
function isInLastRow({ fields }: Engine, field: Field) {
  const below = fields.rows.slice(fields.rows.findIndex((row) => row.includes(field)) + 1)
  const next = below
    .map(([first]) => first)
    .find((first) => {
      if (!first || first.input_type === 'hidden' || first.input_type === 'footerimage') return false
      return first.input_type === 'button' || (first.isVisible && first.options.type !== 'hidden')
    })
  return !next || next.input_type === 'button'
}

/** The Return key leads to the next text; after the last one it submits, unless other fields are still to come. */
export function createKeyboard(engine: Engine) {
  const { fields, focus } = engine
  const placeOf = (text: Field | undefined) =>
    text && { label: plainWords(text.options.label ?? ''), focus: () => focus.inputOf(text)?.focus() }
  return {
    returnKeyType: (field: Field) => (textBeside(engine, field, 1) ? 'next' : 'done'),
    pressReturn(field: Field) {
      const next = textBeside(engine, field, 1)
      if (next) return focus.inputOf(next)?.focus()
      const { isSubmitApiCall, showDeleteButton } = engine.host()
      if (!showDeleteButton && (isSubmitApiCall || isInLastRow(engine, field))) void pressBelow(engine)
    },
    /** For a keyboard without that key. */
    neighbours: (field: Field) => ({
      previous: placeOf(textBeside(engine, field, -1)),
      next: placeOf(textBeside(engine, field, 1)),
    }),
    /** Unless a choice comes first that still has to be made. */
    focusFirst() {
      const place = fields.all.findIndex(takesKeys)
      const isOpen = (field: Field) =>
        field.isVisible && !isHidden(field) && !field.options.isDisabled && findError(engine, field) !== undefined
      if (!fields.all.slice(0, place).some(isOpen)) focus.inputOf(fields.all[place]!)?.focus()
    },
  }
}
