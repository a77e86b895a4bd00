import type { ImageKey } from '@/assets/images'
import { Receipt } from '@/core/constants'
import { asText } from '@/core/values/convert'
import type { Ink } from '@/core/theme/inks'
import { readOwn } from '@/core/values/objects'
import { readPaymentStatus } from '@/core/money/statuses'
import type { TranslationKey } from '@/localisation/strings'
import type { StateOption } from '@/forms/options/receiptOptions'

type Look = Readonly<{ title: TranslationKey; picture?: ImageKey; ink: Ink }>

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
    note: Ink
    /** Of the words round a code that was bought. */
    token: Ink
    /** On a page that says the outcome alone. */
    result: Look
  }>

const { Status, Other } = Receipt

/** How far a payment is: all that differs on its pages. */
export const paymentStates = {
  success: {
    code: Status.SUCCESS,
    option: 'onSuccess',
    header: { title: 'common.successful', picture: 'IC_NewSuccess', ink: 'tone' },
    note: 'ink',
    token: 'tone',
    result: { title: 'receipt.receiptSuccessStatus', picture: 'IC_RECEIPT_SUCCESS', ink: 'tone' },
  },
  failed: {
    code: Status.FAILED,
    option: 'onFailure',
    header: { title: 'common.failed', picture: 'IC_NewFail', ink: 'moneyOut' },
    note: 'moneyOut',
    token: 'moneyOut',
    result: { title: 'receipt.receiptFailedStatus', picture: 'IC_RECEIPT_FAILURE', ink: 'moneyOut' },
  },
  pending: {
    code: Status.PENDING,
    option: 'onPending',
    header: { title: 'receipt.receiptPendingStatus', picture: 'IC_NewPending', ink: 'tone' },
    note: 'ink',
    token: 'late',
    result: { title: 'receipt.receiptPendingStatus', picture: 'IC_RECEIPT_PENDING', ink: 'late' },
  },
} satisfies Record<string, PaymentState>

const details: Look = { title: 'receipt.confirmationDetails', picture: 'IC_RECEIPT_CONFIRM', ink: 'tone' }

/** What a head can also stand over. */
const steps = {
  confirm: { option: 'onConfirm', header: details },
  otp: { option: 'onOTP', header: { title: 'common.otp', ink: 'tone' } },
  secondFactor: { option: 'onOTP', header: { title: 'common.twoFAAuth', ink: 'tone' } },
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
