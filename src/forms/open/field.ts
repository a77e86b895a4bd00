import type { FieldOptions, InputType } from '../page/types'

/** What a widget is drawn from: another record after each change, and only then. */
export type FieldState = Readonly<{ options: FieldOptions; isShown: boolean }>

/** One field of an open form. Only `createFields` changes it. */
export type Field = {
  readonly input_type: InputType
  /** What the bank configured. */
  configured: FieldOptions
  /** What happened since: a small record over it. */
  changes: FieldOptions
  /** Both together. */
  options: FieldOptions
  isShown: boolean
  state: FieldState | undefined
  listeners: Set<() => void> | undefined
}
