import { merchantFieldMode, paymentFieldMode } from '@/banking/payment/qr/fillFromQr'
import type { FindFieldMode } from '@/banking/payment/qr/fillFromQr'
import type { Refuse } from '@/banking/payment/decideOutcome'
import { refuseMerchant } from '@/banking/payment/refuseMerchant'
import { waitForAnswer, waitForMerchant } from './waitForAnswer'
import type { Wait } from './waitForAnswer'

/** The differences between the two payment screens. */
export type PaymentKind = Readonly<{
  /** The screen for pages that follow a payment, with which the user edits a record or redeems a voucher. */
  route: 'FormScreenNew' | 'FormScreenNewMMQR'
  /** Whether it is for the payment scheme: it accepts only the scheme's QR codes, and shows its logo and receipt. */
  isForMerchants: boolean
  /** Finds out how a scanned code changes a field. */
  findFieldMode: FindFieldMode
  withPaymentProgress: Wait
  /** What happens after a refusal. By default, the user reads its reason. */
  refuse?: Refuse
}>

export const usualPayment: PaymentKind = {
  route: 'FormScreenNew',
  isForMerchants: false,
  findFieldMode: paymentFieldMode,
  withPaymentProgress: waitForAnswer,
}

export const merchantPayment: PaymentKind = {
  route: 'FormScreenNewMMQR',
  isForMerchants: true,
  findFieldMode: merchantFieldMode,
  withPaymentProgress: waitForMerchant,
  refuse: refuseMerchant,
}
