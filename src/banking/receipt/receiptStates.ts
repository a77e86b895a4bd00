import type { ImageKey } from '@/assets/images'
import { Receipt } from '@/core/constants'
import { asText } from '@/core/values/convert'
import type { Ink } from '@/core/theme/inks'
import { statusOf } from '@/core/money/statuses'
import type { TranslationKey } from '@/localisation/strings'
import type { PaymentStatus } from '../payment/types'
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

const { Status, Other, StatusDetailed } = Receipt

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
  code: { option: 'onOTP', header: { title: 'common.otp', ink: 'tone' } },
  secondFactor: { option: 'onOTP', header: { title: 'common.twoFAAuth', ink: 'tone' } },
  custom: { option: 'onCustom', header: details },
  unknown: {
    option: 'onFailure',
    header: { title: 'receipt.receiptFailedStatus', picture: 'IC_NOT_VERIFIED', ink: 'moneyOut' },
  },
} satisfies Record<string, State>

export const receiptStates = { ...paymentStates, ...steps }
export type StateName = keyof typeof receiptStates

const byCode = new Map<number, StateName>([
  [Status.SUCCESS, 'success'],
  [Status.FAILED, 'failed'],
  [Status.PENDING, 'pending'],
  [Status.CONFIRM, 'confirm'],
  [Other.OTP, 'code'],
  [Other.TWOFA, 'secondFactor'],
  [Other.CUSTOM, 'custom'],
])

const byWord = new Map<number, StateName>([
  [StatusDetailed.SUCCESS, 'success'],
  [StatusDetailed.APPROVED, 'success'],
  [StatusDetailed.FAILED, 'failed'],
  [StatusDetailed.REJECTED, 'failed'],
  [StatusDetailed.EXPIRED, 'failed'],
  [StatusDetailed.PENDING, 'pending'],
])

/** Of its own name, of a number of `Receipt.Status` or `Receipt.Other`, or of the bank's word, such as "Success". */
export function stateNameOf(status: unknown): StateName {
  const name = asText(status)
  if (Object.hasOwn(receiptStates, name)) return name as StateName
  return (/^\d+$/.test(name) ? byCode.get(Number(name)) : byWord.get(statusOf(name).detailed)) ?? 'unknown'
}

/** What isn't known to have gone through, or to be on its way, has failed. */
export function paymentStatusOf(status: unknown): PaymentStatus {
  const name = stateNameOf(status)
  return name === 'success' || name === 'pending' ? name : 'failed'
}
