import type { PaymentStatus } from '@/banking/payment/types'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'

const dialogs = { success: DialogTypes.Success, failed: DialogTypes.Failure, pending: DialogTypes.Info }

/**
 * Shows the status of a payment whose screen has closed, for example because the login has ended. The amount
 * distinguishes it from later payments.
 */
export function alertPaymentStatus(status: PaymentStatus, serviceName: string, amount = '') {
  const lines = [text(paymentStates[status].result.title, { serviceName }), amount]
  void showAlert({ dialogType: dialogs[status], description: lines.filter(Boolean).join('\n') }, 'waits')
}
