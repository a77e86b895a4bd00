import type { Wording } from '@/core/text/markup'
import type { Read } from '@/core/values/readers'
import type { PickedFile } from '@/core/files/pickedFile'
import type { ApiResponse } from '@/network/types'
import type { ChoiceItem } from '../options/choiceOptions'
import type { configuredOptions } from '../options/fieldOptions'

/** What a screen knows beside the page, read by paths: earlier requests and answers, the user's account, the place. */
export type SavedData = Readonly<Record<string, unknown>>

type Configured = Read<typeof configuredOptions>

export type ListStatus = 'loading' | 'ready' | 'failed'

/** What a list is chosen from and loaded into: a field, or one side of a wallet field. */
type Listed = Readonly<{
  options?: readonly ChoiceItem[]
  /** Empty while nothing is chosen. */
  selectedValue?: ChoiceItem
  /** Of the list that the bank gives; of the check in a text field; of the submit in a button. */
  status?: ListStatus
}>

export type WalletSide = NonNullable<Configured['from']> & Listed & Readonly<{ balance?: string }>
export type SideName = 'from' | 'to'

/** What the form writes over the configured options. */
type Written = Readonly<{
  /** Column and row of the field, such as "03": its key while drawing. */
  id?: string
  /** The present value; "" once the user has emptied the field. */
  updatedValue?: unknown
  /** Whether the user has given the value. Some rules are for them alone, not for what the page brings. */
  isEntered?: boolean
  error?: string
  multiline?: boolean
  convertedValue?: string
  /** "failed" once the bank hasn't confirmed the page's rate for today. */
  rateStatus?: ListStatus
  captchaMatch?: boolean
  /** How often the page was sent with a captcha that counts once. */
  captchasSpent?: number
  /** False if the bank refuses the present value, for the reason in `existValidationMsg`. */
  isValidate?: boolean
  existValidationMsg?: string
  /** A scanned code or a message has said the value, so that the bank is asked about it as about a typed one. */
  isScanned?: boolean
  /** The value that the bank last accepted. */
  validateSuccessValue?: string
  /** Of the values that a choice brings from the bank into other fields. */
  bindStatus?: ListStatus
  /** The bank's answer to the link of the field, whose values stand under it. */
  linkAnswer?: ApiResponse
  /** A label's text and value, filled in and formatted; a total in words and in figures. */
  shownText?: Wording
  shownValue?: string
  /** A choice that came with the field stays though its list lacks it, until the user makes another one. */
  staysUnlisted?: boolean
  /** Where several can be chosen, those that are. */
  ticked?: readonly ChoiceItem[]
  /** What the line above asks: a screen reader says it with the label. */
  question?: string
  /** With what is known filled in. */
  helpText?: Wording
  /** What a service card is drawn from. */
  data?: SavedData
  /** The photo or signature behind the value, and whether the value is the bank's id for it. */
  file?: PickedFile
  apiCalled?: boolean
}>

export type FieldOptions = Omit<Configured, SideName | 'helpText'> &
  Written &
  Listed &
  Readonly<{ [Side in SideName]?: WalletSide }>
