import type { ChoiceItem } from '../../options/choiceOptions'
import type { FieldOptions, SavedData } from '../options'

/** The present options of the visible field of that name, if there is one. */
export type FindOptions = (name: string) => FieldOptions | undefined

/** The chosen item of another field, if that one is a select or radio field. */
export type FindChosen = (name: string) => ChoiceItem | undefined

/** All that the form knows of an input type. What is left out: no rule, and the value is sent as it is. */
export type InputRow = Readonly<{
  /** What the app adds to the configured options, once. The default becomes the value afterwards. */
  configure?: (options: FieldOptions) => FieldOptions
  /** What the field makes of a value, wherever that comes from. */
  keep?: (value: unknown, options: FieldOptions) => unknown
  /** What it shows, and perhaps sends, worked out from what the screen and other fields know. */
  show?: (options: FieldOptions, savedData: SavedData, findChosen: FindChosen) => FieldOptions
  /** The amount that the value comes to, for the fields of `hiddenFieldName`; else it has a rate. */
  convert?: (options: FieldOptions) => string
  /** Whether a required field lacks its value: `isBlank` for most types. */
  isMissing: (options: FieldOptions) => boolean
  /** Asked for even where the page doesn't require it. */
  isAlwaysRequired?: true
  /** The words for the first rule that the value breaks. */
  check?: (options: FieldOptions, find: FindOptions) => string | undefined
  /** Checked even while the field is disabled. */
  isCheckedWhenDisabled?: true
  /** What the field sends, if `key` is its own name in the request. */
  entries?: (options: FieldOptions, key: string) => Readonly<Record<string, unknown>>
  /** The same as the user has read it, where that isn't what is sent: the name of a wallet, not its id. */
  words?: (options: FieldOptions, key: string) => Readonly<Record<string, string>>
  /** The value is that of a list's item, or a list of such values. */
  holds?: 'choice' | 'choices'
  /** Keeps a choice that its list lacks, and shows the mere value. */
  keepsUnlisted?: true
  /** Typed on the keyboard, whose Return key leads from one such field to the next. */
  isTyped?: true
}>
