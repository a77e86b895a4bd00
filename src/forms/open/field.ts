import type { PickedFile } from '@/core/files/pickedFile'
import { isEmpty } from '@/core/values/validators'
import type { ChoiceItem } from '../options/choiceOptions'
import type { FieldOptions, InputType } from '../page/types'

/** What a widget is drawn from. It is a new record after each change, and only then. */
export type FieldState = Readonly<{ options: FieldOptions; isVisible: boolean }>

/** Options that the form may change directly. Values go through `fields.setValue`. */
export type OptionOverrides = Omit<FieldOptions, 'defaultValue' | 'updatedValue' | 'selectedValue'>

/**
 * Who enters a value: the user, the form (from other fields or from an answer), or the form as a mere suggestion. The
 * user's value counts first, then the form's, then the page's default, then the suggestion.
 */
export type EnteredBy = 'user' | 'form' | 'suggestion'

/** A chosen item, with the list that it was chosen from. Its texts may change with the language. */
export type SelectedItem = Readonly<{ value: unknown; item?: ChoiceItem; list?: readonly ChoiceItem[] }>

export type ValueInput = SelectedItem &
  Readonly<{
    /** Each chosen item, if the field takes several. */
    ticks?: readonly SelectedItem[]
    /** The photo that the value stands for. It is cleared with the value. */
    file?: PickedFile
    apiCalled?: boolean
  }>

/** Why a value stands in a field. */
export type Cause = Readonly<{
  /** The number of the user's last action before it. */
  userAction: number
  /** The fields that led from that action to this value. The last of them has filled it in. */
  via: readonly Field[]
  /** The value may change again, since the bank hasn't yet sent what belongs to the user's choice. */
  awaitsAnswer?: boolean
}>

type StoredValue = ValueInput & Readonly<{ cause: Cause }>

/** One field of an open form. Only `createFields` changes it, but for `appliedValue` and `ownLink`. */
export type Field = {
  readonly input_type: InputType
  /** What the bank configured, with the page's own value. */
  configured: FieldOptions
  /** What has changed since: lists, errors, results of validations. */
  overrides: FieldOptions
  /** `form` has a value from each field that fills this one. The newest counts, or the one before after a clear. */
  values: Readonly<{ user?: StoredValue; form: readonly StoredValue[]; suggestion?: StoredValue }>
  /** The cause of the field's last change: of its value, or of becoming visible or hidden. */
  cause: Cause
  /** The field is empty until its next list comes. A value counts again only if that list has it. */
  awaitsList: boolean
  /** The value for which dependent fields were last updated; or STALE, or REAPPLY. */
  appliedValue: unknown
  /** The link in its head, once the user has pressed that. */
  ownLink?: Field
  /** The result of all of these, with the value that counts. */
  options: FieldOptions
  isVisible: boolean
  state: FieldState | undefined
  /** The same, but not renewed if only the error changes. */
  stateWithoutError: FieldState | undefined
  listeners: Set<() => void> | undefined
}

/** In `appliedValue`: dependent fields have to be updated, even if the value is the same. */
export const STALE = Symbol('stale')
/** In `appliedValue`: the user has chosen the same item again, which fills the other fields again. */
export const REAPPLY = Symbol('reapply')

/** The value that counts before the page's default. */
export const activeValue = ({ values }: Field) => values.user ?? values.form.at(-1)

/** Whether the field holds a mere suggestion, such as the wallet's whole balance. */
export const isSuggestion = (field: Field) =>
  field.values.suggestion !== undefined && !activeValue(field) && isEmpty(field.configured.updatedValue)
