import type { PaymentStatus } from '@/banking/payment/types'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'

const dialogs = { success: DialogTypes.Success, failed: DialogTypes.Failure, pending: DialogTypes.Info }

/** For money whose own page has gone, such as by the end of the session. */
export function tellStatus(status: PaymentStatus, serviceName: string) {
  const description = text(paymentStates[status].result.title, { serviceName })
  void showAlert({ dialogType: dialogs[status], description }, 'waits')
}
