import type { ApiResponse } from '../../network/types'
import type { FormRequest, HiddenRequest, PageConfiguration, SavedData } from '../types'
import type { Flow } from './getFlowConfiguration'

/** A page of the bank's that moves money, in the user's language and with what the screen knew already. */
export type PaymentPage = PageConfiguration &
  Readonly<{
    flow: Flow
    /** As the bank configured them. Empty ones have no member. */
    receipt_configuration: SavedData
    confirm_configuration: SavedData
  }>

/** Amounts as the bank wrote them. */
export type Charges = Readonly<{ fees: string; discount: string }>

/** What is known of one payment so far. Each step takes it and gives the next one. */
export type Transaction = Readonly<{
  /** What the form sends, as the `data` of every call. */
  request: FormRequest
  hiddenRequest: HiddenRequest
  /** By which the bank knows the payment. "" until it has named one. */
  transactionId: string
  /** External id of the wallet that the payment draws on. */
  walletId: string
  charges: Charges
  /** The bank's answer before the payment: what it will cost. */
  summary?: ApiResponse
  /** The bank's answer to the payment, and when it came. */
  answer?: ApiResponse
  answeredAt?: Date
}>

export type PaymentStatus = 'success' | 'failed' | 'pending'

/** What `ReceiptView` is drawn from. Toolbar and safe area belong to the screen around it. */
export type ReceiptViewProps = Readonly<{
  page: PaymentPage
  transaction: Transaction
  /** "confirm" before the payment. */
  status: PaymentStatus | 'confirm'
  /** An action that is missing has no button. */
  actions: Readonly<{ onConfirm?(): void; onTryAgain?(): void; onBackToHome?(): void }>
}>
