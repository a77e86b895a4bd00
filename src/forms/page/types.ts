import type { Read } from '@/core/values/readers'
import type { submitConfiguration } from '../options/submitConfiguration'
import type { InputType } from './inputTypes'
import type { FieldOptions } from './options'

export type { InputType } from './inputTypes'
export type { FieldOptions, ListStatus, SavedData, SideName, WalletSide } from './options'

export type FieldDescriptor = Readonly<{
  input_type: InputType
  options: FieldOptions
  indexAt: Readonly<{ row: number; col: number }>
}>

/** A field and what stands in it. */
export type ReadField = Pick<FieldDescriptor, 'input_type' | 'options'>
/** One of an open page, which hides some. */
export type OpenField = FieldDescriptor & Readonly<{ isVisible: boolean }>

export type FieldRow = Readonly<{ id: string | number; row: readonly FieldDescriptor[] }>

export type PageSubmitConfiguration = Read<typeof submitConfiguration>

/** A page as the bank configured it, in the user's language. */
export type PageConfiguration = Readonly<{
  page_id: string
  page_title: string
  page_description: string
  page_field_configuration: readonly FieldRow[]
  page_submit_configuration: PageSubmitConfiguration
}>

/** What the visible fields send, by name. */
export type FormRequest = Readonly<Record<string, unknown>>
/** What the hidden fields would send. */
export type HiddenRequest = Readonly<Record<string, unknown>>

export type FormSubmitOptions = Readonly<{
  /** The `defaultValue` of the pressed button. */
  buttonName?: string
  showConfirm?: FieldOptions['showConfirm']
  /** These three are handed on. `cleanPwd` also empties a code that failed the checks, `isDelete` skips them. */
  cleanPwd?: boolean
  isDelete?: boolean
  customCall?: boolean
  /** The screen sends the page by itself, before anybody has seen it. */
  isAutomatic?: boolean
  /** A finger or a face stands for what the user would type: nothing is checked. */
  isBiometric?: boolean
  /** Read from the phone for this submit alone, where it counts before what is typed. */
  password?: string
  /** A receipt printer's request, sent in place of the page's. */
  pos?: Readonly<{ enabled?: boolean; details?: FormRequest }>
}>

export type FormSubmitPayload = Readonly<{
  request: FormRequest
  /** The names in it of what the user has typed or chosen themselves. */
  own: readonly string[]
  hiddenRequest: HiddenRequest
  buttonName: string
  cleanPwd: boolean
  isDelete: boolean
  customCall: boolean
  /** As they passed the checks: the form has emptied its code since. Who makes a request of its own reads these. */
  fields: readonly OpenField[]
}>
