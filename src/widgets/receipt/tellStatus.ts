import type { PaymentStatus } from '@/banking/payment/types'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'

const dialogs = { success: DialogTypes.Success, failed: DialogTypes.Failure, pending: DialogTypes.Info }

/**
 * For money whose own page has gone, such as by the end of the session. The amount tells it from what was paid meanwhile.
 */
export function tellStatus(status: PaymentStatus, serviceName: string, amount = '') {
  const lines = [text(paymentStates[status].result.title, { serviceName }), amount]
  void showAlert({ dialogType: dialogs[status], description: lines.filter(Boolean).join('\n') }, 'waits')
}
