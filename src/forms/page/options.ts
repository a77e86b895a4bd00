import type { Wording } from '@/core/text/markup'
import type { Read } from '@/core/values/readers'
import type { PickedFile } from '@/core/files/pickedFile'
import type { ApiResponse } from '@/network/types'
import type { ChoiceItem } from '../options/choiceOptions'
import type { configuredOptions } from '../options/fieldOptions'

/** The screen's data that paths can read: earlier requests and answers, the user's account, the place. */
export type SavedData = Readonly<Record<string, unknown>>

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
  /** The user has typed only a part of an OTP or a PIN. The value is empty until all of it is there. */
  isUnfinished?: boolean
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
  /** The text of a label for screen readers: long values in it are cut off, so that they don't delay the rest. */
  spokenText?: string
  shownValue?: string
  /** The same value before it was formatted. */
  rawValue?: unknown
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
