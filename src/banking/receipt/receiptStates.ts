import type { ImageKey } from '@/assets/images'
import { Receipt } from '@/core/constants'
import { asText } from '@/core/values/convert'
import type { UiColor } from '@/core/theme/uiColors'
import { readOwn } from '@/core/values/objects'
import { readPaymentStatus } from '@/core/money/statuses'
import type { TranslationKey } from '@/localisation/strings'
import type { StateOption } from '@/forms/options/receiptOptions'

type Look = Readonly<{ title: TranslationKey; picture?: ImageKey; color: UiColor }>

export type State = Readonly<{
  /** The option by which a page configures its own title and picture for this state. */
  option: StateOption
  /** The app's title and picture at the top of a receipt or form. */
  header: Look
}>

type PaymentState = State &
  Readonly<{
    code: number
    /** The color of the sentence about the result. */
    note: UiColor
    /** The color of the text about a code that the user has bought. */
    token: UiColor
    /** The title and picture on a page that only shows the result. */
    result: Look
  }>

const { Status, Other } = Receipt

/** All differences between a successful, a failed and a pending payment on its pages. */
export const paymentStates = {
  success: {
    code: Status.SUCCESS,
    option: 'onSuccess',
    header: { title: 'common.successful', picture: 'IC_NewSuccess', color: 'accentText' },
    note: 'accentText',
    token: 'accentText',
    result: { title: 'receipt.receiptSuccessStatus', picture: 'IC_RECEIPT_SUCCESS', color: 'accentText' },
  },
  failed: {
    code: Status.FAILED,
    option: 'onFailure',
    header: { title: 'common.failed', picture: 'IC_NewFail', color: 'moneyOut' },
    note: 'moneyOut',
    token: 'moneyOut',
    result: { title: 'receipt.receiptFailedStatus', picture: 'IC_RECEIPT_FAILURE', color: 'moneyOut' },
  },
  pending: {
    code: Status.PENDING,
    option: 'onPending',
    header: { title: 'receipt.receiptPendingStatus', picture: 'IC_NewPending', color: 'accentText' },
    note: 'accentText',
    token: 'pending',
    result: { title: 'receipt.receiptPendingStatus', picture: 'IC_RECEIPT_PENDING', color: 'pending' },
  },
} satisfies Record<string, PaymentState>

const details: Look = { title: 'receipt.confirmationDetails', picture: 'IC_RECEIPT_CONFIRM', color: 'accentText' }

/** Other pages with such a header. */
const steps = {
  confirm: { option: 'onConfirm', header: details },
  otp: { option: 'onOTP', header: { title: 'common.otp', color: 'accentText' } },
  secondFactor: { option: 'onOTP', header: { title: 'common.twoFAAuth', color: 'accentText' } },
  custom: { option: 'onCustom', header: details },
} satisfies Record<string, State>

export const receiptStates = { ...paymentStates, ...steps }
export type StateName = keyof typeof receiptStates

/** The names of steps, by a name or by a number of `Receipt.Status` or `Receipt.Other`. */
const stepNames: Readonly<Record<string, StateName>> = {
  confirm: 'confirm',
  [Status.CONFIRM]: 'confirm',
  [Other.OTP]: 'otp',
  [Other.TWOFA]: 'secondFactor',
  [Other.CUSTOM]: 'custom',
}

/** The state for the name or number of a step, or for any status of a payment. An unknown one is pending. */
export const stateNameOf = (status: unknown): StateName =>
  readOwn(stepNames, asText(status)) ?? readPaymentStatus(status) ?? 'pending'
