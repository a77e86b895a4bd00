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
  /** Under which the bank's pages have words and a picture of their own for it. */
  option: StateOption
  /** At the head of a receipt or form. */
  header: Look
}>

type PaymentState = State &
  Readonly<{
    code: number
    /** Of the closing sentence. */
    note: UiColor
    /** Of the words round a code that was bought. */
    token: UiColor
    /** On a page that says the outcome alone. */
    result: Look
  }>

const { Status, Other } = Receipt

/** How far a payment is: all that differs on its pages. */
export const paymentStates = {
  success: {
    code: Status.SUCCESS,
    option: 'onSuccess',
    header: { title: 'common.successful', picture: 'IC_NewSuccess', color: 'accentText' },
    note: 'text',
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
    note: 'text',
    token: 'pending',
    result: { title: 'receipt.receiptPendingStatus', picture: 'IC_RECEIPT_PENDING', color: 'pending' },
  },
} satisfies Record<string, PaymentState>

const details: Look = { title: 'receipt.confirmationDetails', picture: 'IC_RECEIPT_CONFIRM', color: 'accentText' }

/** What a head can also stand over. */
const steps = {
  confirm: { option: 'onConfirm', header: details },
  otp: { option: 'onOTP', header: { title: 'common.otp', color: 'accentText' } },
  secondFactor: { option: 'onOTP', header: { title: 'common.twoFAAuth', color: 'accentText' } },
  custom: { option: 'onCustom', header: details },
} satisfies Record<string, State>

export const receiptStates = { ...paymentStates, ...steps }
export type StateName = keyof typeof receiptStates

/** By its name, or by a number of `Receipt.Status` or `Receipt.Other`. */
const stepNames: Readonly<Record<string, StateName>> = {
  confirm: 'confirm',
  [Status.CONFIRM]: 'confirm',
  [Other.OTP]: 'otp',
  [Other.TWOFA]: 'secondFactor',
  [Other.CUSTOM]: 'custom',
}

/** Of a step, or of a payment by any word or code for how it has ended. */
export const stateNameOf = (status: unknown): StateName =>
  readOwn(stepNames, asText(status)) ?? readPaymentStatus(status) ?? 'pending'
