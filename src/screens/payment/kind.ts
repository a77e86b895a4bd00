import { merchantFieldMode, paymentFieldMode } from '@/banking/payment/qr/fillFromQr'
import type { FindFieldMode } from '@/banking/payment/qr/fillFromQr'
import type { Refuse } from '@/banking/payment/decideOutcome'
import { refuseMerchant } from '@/banking/payment/refuseMerchant'
import { waitForAnswer, waitForMerchant } from './waitings'
import type { Wait } from './waitings'

/** All that sets one payment screen apart from another. */
export type PaymentKind = Readonly<{
  /** Opens the pages that follow on a payment: to edit a record, or to redeem what was bought. */
  route: 'FormScreenNew' | 'FormScreenNewMMQR'
  /** Whether it is for the national scheme: its codes and no others, its sign, and its kind of receipt. */
  isForMerchants: boolean
  /** What becomes of a field that a scanned code could fill. */
  layField: FindFieldMode
  withPaymentProgress: Wait
  /** What follows a refusal; its reason, unless given. */
  refuse?: Refuse
}>

export const usualPayment: PaymentKind = {
  route: 'FormScreenNew',
  isForMerchants: false,
  layField: paymentFieldMode,
  withPaymentProgress: waitForAnswer,
}

export const merchantPayment: PaymentKind = {
  route: 'FormScreenNewMMQR',
  isForMerchants: true,
  layField: merchantFieldMode,
  withPaymentProgress: waitForMerchant,
  refuse: refuseMerchant,
}
