import type { PaymentStatus } from '@/core/money/statuses'
import type { Id } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import type { FormRequest, HiddenRequest, SavedData } from '@/forms/page/types'
import type { PaymentPage } from './toPaymentPage'

export type { PaymentPage, PaymentStatus }

/** Amounts as the bank wrote them. */
export type Charges = Readonly<{ fees: string; discount: string }>

/** What is known of one payment so far. Each step takes it and gives the next one. */
export type Transaction = Readonly<{
  /** What the form has sent. All that is shown of the payment is read here. */
  request: FormRequest
  /** Both sides the other way round, for the bank alone: an agent serves a customer. See `sentRequest`. */
  switched?: FormRequest
  /** What stands in those fields, by their names. The bank may get it otherwise: "self" goes out as the user's number. */
  fieldValues?: SavedData
  /** The same in words, where the user has read something else than is sent. */
  displayValues?: Readonly<Record<string, string | undefined>>
  /** A count on the page has put the price of all pieces into `amount`. */
  isQuantityIncluded?: boolean
  /** Names of the amounts that are paid besides `amount`, such as a tip. */
  addedAmounts?: readonly string[]
  hiddenRequest: HiddenRequest
  /** Ours, by which the bank knows a payment that comes again. */
  requestTransactionId?: string
  /** Something is deleted, not paid. */
  isDelete?: boolean
  /** The screen has sent the form by itself, and the user has only a code to type. */
  startsWithOtp?: boolean
  /** By which the bank knows the code that it sends. "" until it has named one. Never shown: see `transactionIdOf`. */
  transactionId: Id
  /** External id of the wallet that the payment draws on. */
  walletId: string
  /** What was in that wallet right before the payment, if the page asked the bank. */
  balance?: string
  charges: Charges
  /** The bank's answer before the payment: what it will cost. */
  summary?: ApiResponse
  /** The user has typed the code, and the bank has accepted it or will find it in the request. */
  hasOtp?: true
  /** The bank's answer to the payment, and when it came. */
  answer?: ApiResponse
  answeredAt?: Date
}>

/** What `ReceiptView` is drawn from. Toolbar and safe area belong to the screen around it. */
export type ReceiptViewProps = Readonly<{
  page: PaymentPage
  transaction: Transaction
  /** "confirm" before the payment. */
  status: PaymentStatus | 'confirm'
  /** Paid by the national scheme's code: with the scheme's look, the bank's own words, and no empty lines. */
  isOfScheme?: boolean
  /** An action that is missing has no button. */
  actions: Readonly<{ onConfirm?(): void; onTryAgain?(): void; onBackToHome?(): void }>
}>
