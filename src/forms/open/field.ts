import type { PickedFile } from '@/core/files/pickedFile'
import { isEmpty } from '@/core/values/validators'
import type { ChoiceItem } from '../options/choiceOptions'
import type { FieldOptions, InputType } from '../page/types'

/** What a widget is drawn from: another record after each change, and only then. */
export type FieldState = Readonly<{ options: FieldOptions; isVisible: boolean }>

/** All but the value, which enters a field in one way alone. */
export type OptionOverrides = Omit<FieldOptions, 'defaultValue' | 'updatedValue' | 'selectedValue'>

/**
 * Who enters a value: the user, the form (from other fields or from an answer), or the form as a mere suggestion. The
 * user's value counts first, then the form's, then the page's default, then the suggestion.
 */
export type EnteredBy = 'user' | 'form' | 'suggestion'

/** An item as its list has it: what it says to the user may change. */
export type SelectedItem = Readonly<{ value: unknown; item?: ChoiceItem; list?: readonly ChoiceItem[] }>

export type ValueInput = SelectedItem &
  Readonly<{
    /** Where several can be chosen, each of them. */
    ticks?: readonly SelectedItem[]
    /** The photo behind the value. It goes when the value goes. */
    file?: PickedFile
    apiCalled?: boolean
  }>

/** Why something stands in a field. */
export type Cause = Readonly<{
  /** The number of what the user did last before it. */
  userAction: number
  /** The fields that it follows from. The last of them has brought it. */
  via: readonly Field[]
  /** Only until the bank has said what belongs to the user's choice. */
  awaitsAnswer?: boolean
}>

type StoredValue = ValueInput & Readonly<{ cause: Cause }>

/** One field of an open form. Only `createFields` changes it, but for `appliedValue`. */
export type Field = {
  readonly input_type: InputType
  /** What the bank configured, with the page's own value. */
  configured: FieldOptions
  /** What the form has found out since: lists, mistakes, the bank's word. */
  overrides: FieldOptions
  /** The form has a value from each field that fills this one. The newest counts. If it is cleared, the one before does. */
  values: Readonly<{ user?: StoredValue; form: readonly StoredValue[]; suggestion?: StoredValue }>
  /** Why its value stands there, or why the field has come up or gone, whichever was last. */
  cause: Cause
  /** The page's default belonged to another choice, and counts only if the next list has it. */
  awaitsList: boolean
  /** The value for which dependent fields were last updated; or STALE, or REAPPLY. */
  appliedValue: unknown
  /** All together. */
  options: FieldOptions
  isVisible: boolean
  state: FieldState | undefined
  /** The same as long as nothing but its mistake changes. */
  stateWithoutError: FieldState | undefined
  listeners: Set<() => void> | undefined
}

/** In `appliedValue`: dependent fields have to be updated, even if the value is the same. */
export const STALE = Symbol('stale')
/** In `appliedValue`: the user has chosen the same item again, which fills the other fields again. */
export const REAPPLY = Symbol('reapply')

/** The value that counts before the page's default. */
export const activeValue = ({ values }: Field) => values.user ?? values.form.at(-1)

/** Whether it holds what nobody has asked for, such as all that is in the wallet. */
export const isSuggestion = (field: Field) =>
  field.values.suggestion !== undefined && !activeValue(field) && isEmpty(field.configured.updatedValue)
