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

/** A field and its options, with the value. */
export type ReadField = Pick<FieldDescriptor, 'input_type' | 'options'>
/** A field of an open page, which can hide it. `isEntered` says whether the user has typed or chosen the value. */
export type OpenField = FieldDescriptor & Readonly<{ isVisible: boolean; isEntered?: boolean }>

export type FieldRow = Readonly<{ id: string | number; row: readonly FieldDescriptor[] }>

export type PageSubmitConfiguration = Read<typeof submitConfiguration>

/** A page as the bank has configured it, in the user's language. */
export type PageConfiguration = Readonly<{
  page_id: string
  page_title: string
  page_description: string
  page_field_configuration: readonly FieldRow[]
  page_submit_configuration: PageSubmitConfiguration
}>

/** The values of the visible fields, by name. */
export type FormRequest = Readonly<Record<string, unknown>>
/** The values of the hidden fields. */
export type HiddenRequest = Readonly<Record<string, unknown>>

export type FormSubmitOptions = Readonly<{
  /** The `defaultValue` of the pressed button. */
  buttonName?: string
  showConfirm?: FieldOptions['showConfirm']
  /** These three are passed on. `cleanPwd` also clears an OTP that failed the checks, `isDelete` skips them. */
  cleanPwd?: boolean
  isDelete?: boolean
  customCall?: boolean
  /** The screen submits the page by itself, before the user has seen it. */
  isAutomatic?: boolean
  /** A fingerprint or face replaces the user's input, so nothing is checked. */
  isBiometric?: boolean
  /** Read from the phone for this submit only. It is used instead of a typed password. */
  password?: string
  /** The request of a receipt printer, which is sent instead of the page's. */
  pos?: Readonly<{ enabled?: boolean; details?: FormRequest }>
}>

export type FormSubmitPayload = Readonly<{
  request: FormRequest
  /** The names of the values in it that the user has typed or chosen. */
  enteredNames: readonly string[]
  hiddenRequest: HiddenRequest
  buttonName: string
  cleanPwd: boolean
  isDelete: boolean
  customCall: boolean
  /**
   * The fields as they were checked, without the buttons that the user could have pressed instead. The form has cleared its
   * secrets since then, so other requests read them here.
   */
  fields: readonly OpenField[]
}>
