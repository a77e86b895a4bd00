import { plainWords } from '@/core/text/markup'
import { isEmpty } from '@/core/values/validators'
import type { Engine } from './engine'
import type { Field } from './field'
import { asksForSecret } from '../page/asksForSecret'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { pressBelow } from './pressButton'
import { stopsSubmit } from './validateComponents'

const takesKeys = ({ input_type, isVisible, options }: Field) =>
  isVisible && inputTypes[input_type].isTyped && options.type !== 'hidden' && !options.isDisabled

/** The text before the field or after it, row by row. */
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

/** The Return key moves the cursor to the next text. After the last one it submits, unless other fields follow. */
export function createKeyboard(engine: Engine) {
  const { fields, focus } = engine
  const neighbour = (text: Field | undefined) =>
    text && { label: plainWords(text.options.label ?? ''), focus: () => focus.inputOf(text)?.focus() }
  return {
    returnKeyType: (field: Field) => (textBeside(engine, field, 1) ? 'next' : 'done'),
    pressReturn(field: Field) {
      const next = textBeside(engine, field, 1)
      if (next) return focus.inputOf(next)?.focus()
      const { isSubmitApiCall, showDeleteButton } = engine.host()
      if (!showDeleteButton && (isSubmitApiCall || isInLastRow(engine, field))) void pressBelow(engine)
    },
    /** The texts before and after this one, for keyboards without a Return key. */
    neighbours: (field: Field) => ({
      previous: neighbour(textBeside(engine, field, -1)),
      next: neighbour(textBeside(engine, field, 1)),
    }),
    /**
     * Puts the cursor into the first field that still lacks something: a PIN must not be typed into the amount. What stands
     * above it has to be read first if the user hasn't entered it, such as the summary of a payment or the payee of a message.
     */
    focusFirst() {
      const texts = fields.all.filter(takesKeys)
      const isMissing = (field: Field) => !isHidden(field) && !field.options.isDisabled && stopsSubmit(engine, field)
      const isBlank = (field: Field) => isEmpty(field.options.updatedValue)
      // The bank may not have configured the PIN as required. Otherwise, the user starts at the top.
      const top = texts.find((field) => isBlank(field) && (field === texts[0] || asksForSecret(field))) ?? texts[0]
      const first = fields.all.find(isMissing) ?? top
      if (!first || !takesKeys(first)) return
      const isUnread = (field: Field) =>
        field.input_type === 'preview_details' ? field.isVisible : takesKeys(field) && field.options.isScanned
      // After a refusal, the user has entered the PIN once, and read the rest before.
      const hasRead = first.values.user !== undefined || !fields.all.slice(0, fields.all.indexOf(first)).some(isUnread)
      if (hasRead) focus.inputOf(first)?.focus()
    },
  }
}
