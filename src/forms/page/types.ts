import type { DataTypes } from '@/core/constants'
import type { Wording } from '@/core/text/markup'
import type { Read } from '@/core/values/readers'
import type { PickedFile } from '@/core/files/pickedFile'
import type { ApiResponse } from '@/network/types'
import type { ChoiceItem } from '../options/choiceOptions'
import type { configuredOptions } from '../options/fieldOptions'
import type { submitConfiguration } from '../options/submitConfiguration'

/** "unknown" stands for types that aren't in this table: they draw nothing, but their value is sent. */
export type InputType = (typeof DataTypes)[keyof typeof DataTypes] | 'unknown'

type Configured = Read<typeof configuredOptions>

export type ListStatus = 'loading' | 'ready' | 'failed'

/** A field with a list, or one side of a wallet field. */
type Listed = Readonly<{
  options?: readonly ChoiceItem[]
  /** Empty while nothing is chosen. */
  selectedValue?: ChoiceItem
  /** State of the list; in a text field, of its validation by the bank; in a button, of the submit. */
  status?: ListStatus
}>

export type WalletSide = NonNullable<Configured['from']> & Listed & Readonly<{ balance?: string }>
export type SideName = 'from' | 'to'

/** Options that the form itself sets. */
type Written = Readonly<{
  /** Column and row of the field, such as "03": its key while drawing. */
  id?: string
  /** The present value. "" after the user has cleared the field. */
  updatedValue?: unknown
  /** Whether the user has entered the value. Some rules don't apply to values of the page. */
  isEntered?: boolean
  error?: string
  multiline?: boolean
  convertedValue?: string
  /** "failed" if the bank hasn't confirmed the page's exchange rate for today. */
  rateStatus?: ListStatus
  captchaMatch?: boolean
  /** How often the page was sent with a captcha that can be used once. */
  captchasSpent?: number
  /** False if the bank refuses the present value. `existValidationMsg` has the reason. */
  isValidate?: boolean
  existValidationMsg?: string
  /** The value comes from a QR code or a message. The bank has to validate it like a typed one. */
  isScanned?: boolean
  /** The value that the bank last accepted. */
  validateSuccessValue?: string
  /** State of the request that fills other fields after a choice. */
  bindStatus?: ListStatus
  /** The bank's answer to the field's link. Its values are shown below the field. */
  linkAnswer?: ApiResponse
  /** The text and the value of a label, filled in and formatted. For a total, its words and digits. */
  shownText?: Wording
  shownValue?: string
  /** A choice that came with the field is kept until the user makes another one, even if the list doesn't have it. */
  staysUnlisted?: boolean
  /** The chosen items, if the user can choose several. */
  ticked?: readonly ChoiceItem[]
  /** The question in the line above. Screen readers say it with the label. */
  question?: string
  /** With the known values filled in. */
  helpText?: Wording
  /** The data of a service card. */
  data?: SavedData
  /** The photo or signature of the field, and whether the value is the bank's id of it. */
  file?: PickedFile
  apiCalled?: boolean
}>

export type FieldOptions = Omit<Configured, SideName | 'helpText'> &
  Written &
  Listed &
  Readonly<{ [Side in SideName]?: WalletSide }>

export type FieldDescriptor = Readonly<{
  input_type: InputType
  options: FieldOptions
  indexAt: Readonly<{ row: number; col: number }>
}>

/** A field and its options, with the value. */
export type ReadField = Pick<FieldDescriptor, 'input_type' | 'options'>
/** A field of an open page, which can hide it. */
export type OpenField = FieldDescriptor & Readonly<{ isVisible: boolean }>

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

/** The screen's data that paths can read: earlier requests and answers, the user's account, the place. */
export type SavedData = Readonly<Record<string, unknown>>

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
  own: readonly string[]
  hiddenRequest: HiddenRequest
  buttonName: string
  cleanPwd: boolean
  isDelete: boolean
  customCall: boolean
  /** The fields as they were checked. The form has cleared its secrets since then, so other requests read them here. */
  fields: readonly OpenField[]
}>
