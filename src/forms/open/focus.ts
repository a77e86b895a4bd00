import type { Field } from './field'

/** As much of an input as the form needs. */
export type Focusable = Readonly<{ focus: () => void }>

/** Knows the inputs that are drawn, and the field that has the cursor. */
export function createFocus() {
  const inputs = new Map<Field, Focusable>()
  let focused: Field | undefined
  return {
    /** The field that has the cursor. */
    current: () => focused,
    onFocus(field: Field) {
      focused = field
    },
    onBlur(field: Field) {
      if (focused === field) focused = undefined
    },
    /** Takes the input of a field, or null once it is removed. */
    attach(field: Field, input: Focusable | null) {
      if (input) inputs.set(field, input)
      else inputs.delete(field)
    },
    /** The input that takes the cursor for this field, if it is drawn. */
    inputOf: (field: Field) => inputs.get(field),
  }
}
