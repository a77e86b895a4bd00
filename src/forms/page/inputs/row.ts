import type { ChoiceItem } from '../../options/choiceOptions'
import type { FieldOptions, SavedData } from '../options'

/** Returns the current options of the visible field of that name, if there is one. */
export type FindOptions = (name: string) => FieldOptions | undefined

/** Returns the chosen item of another field, if that one is a select or radio field. */
export type FindChosen = (name: string) => ChoiceItem | undefined

/** How the form treats an input type. All columns but `isMissing` are optional. */
export type InputRow = Readonly<{
  /** Adds options to the configured ones, once. The default becomes the value afterwards. */
  configure?: (options: FieldOptions) => FieldOptions
  /** Converts each value to the form in which the field stores it, wherever the value comes from. */
  normalize?: (value: unknown, options: FieldOptions) => unknown
  /** For labels and totals: computes the text from `savedData` and from other fields. */
  compute?: (options: FieldOptions, savedData: SavedData, findChosen: FindChosen) => FieldOptions
  /** Calculates the amount that is filled into the fields of `hiddenFieldName`. By default, a rate converts it. */
  convert?: (options: FieldOptions) => string
  /** Whether a required field lacks its value: `isBlank` for most types. */
  isMissing: (options: FieldOptions) => boolean
  /** The user must fill it in, even if the page doesn't require it. */
  isAlwaysRequired?: true
  /** Returns the error for the first rule that the value breaks. */
  check?: (options: FieldOptions, find: FindOptions) => string | undefined
  /** Checked even while the field is disabled. */
  isCheckedWhenDisabled?: true
  /** Returns what the field adds to the request, where `key` is its name. By default, its value. */
  entries?: (options: FieldOptions, key: string) => Readonly<Record<string, unknown>>
  /** Returns what the user reads, if that isn't what is sent: the name of a wallet, not its id. */
  words?: (options: FieldOptions, key: string) => Readonly<Record<string, string>>
  /** The user selects one item of a list, or several. The field's value is the item's value, or a list of values. */
  selection?: 'one' | 'several'
  /** Keeps a value that its list lacks, and shows the value itself. */
  keepsUnlisted?: true
  /** The user types on the keyboard, whose Return key moves the cursor to the next such field. */
  isTyped?: true
}>
