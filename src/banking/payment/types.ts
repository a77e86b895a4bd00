import type { PaymentStatus } from '@/core/money/statuses'
import type { Id } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import type { FormRequest, HiddenRequest, SavedData } from '@/forms/page/types'
import type { PaymentPage } from './toPaymentPage'

export type { PaymentPage, PaymentStatus }

/** Amounts as the bank has written them. */
export type Charges = Readonly<{ fees: string; discount: string }>

/** All that is known about one payment. Each step gets it and returns an updated one. */
export type Transaction = Readonly<{
  /** The values of the payment. Confirmation and receipt show these. */
  request: FormRequest
  /** When an agent serves a customer, the bank gets the two sides the other way round: see `sentRequest`. */
  switched?: FormRequest
  /** The values of the visible fields, by name. `request` may have other ones: for "self", the user's number. */
  fieldValues?: SavedData
  /** What the user saw, where the request holds another value, such as an id. */
  displayValues?: Readonly<Record<string, string | undefined>>
  /** Those of them that have stars in place of some characters, such as an account number. */
  maskedValues?: SavedData
  /** `amount` is already the price of all pieces. */
  isQuantityIncluded?: boolean
  /** The names of amounts that are paid in addition to `amount`, such as a tip. */
  addedAmounts?: readonly string[]
  hiddenRequest: HiddenRequest
  /** The idempotency key, by which the bank recognises a payment that is sent again. */
  requestTransactionId?: string
  /** The user deletes a record instead of paying. */
  isDelete?: boolean
  /** The form was submitted automatically, and the user only types an OTP. */
  startsWithOtp?: boolean
  /** The bank's id for the OTP, or "" before the bank has sent one. Receipts show another id: see `receiptIdOf`. */
  transactionId: Id
  /** The external id of the wallet that pays. */
  walletId: string
  /** The balance of that wallet right before the payment, if the page asks the bank for it. */
  balance?: string
  charges: Charges
  /** The bank's answer about the charges, before the payment. It also describes what is paid, for the receipt. */
  summary?: ApiResponse
  /** The user has typed the OTP, and the bank has accepted it or will get it with the request. */
  hasOtp?: true
  /** The bank's answer to the payment, and when it came. */
  answer?: ApiResponse
  answeredAt?: Date
}>

/** The props of `ReceiptView`. The screen around it adds toolbar and safe area. */
export type ReceiptViewProps = Readonly<{
  page: PaymentPage
  transaction: Transaction
  /** "confirm" while the user still has to confirm the payment. */
  status: PaymentStatus | 'confirm'
  /** The payment uses the national scheme: the receipt has the scheme's look and the bank's texts, and no empty lines. */
  isOfScheme?: boolean
  /** Each action has a button. */
  actions: Readonly<{ onConfirm?(): void; onTryAgain?(): void; onBackToHome?(): void }>
}>
