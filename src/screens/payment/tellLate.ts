import { paymentStatusOf } from '@/banking/payment/decideOutcome'
import type { PaymentPage } from '@/banking/payment/types'
import type { Stop } from '@/banking/payment/walk'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'

const dialogs = { success: DialogTypes.Success, failed: DialogTypes.Failure, pending: DialogTypes.Info }

/** Tells how a payment went whose screen has gone meanwhile, such as by the end of the session. */
export function tellLate({ halt, transaction: { answer } }: Stop, { page_title: serviceName }: PaymentPage) {
  if (!answer) return
  const status = halt.to === 'refused' ? 'failed' : halt.to === 'gateway' ? 'pending' : paymentStatusOf(answer)
  const description = text(paymentStates[status].result.title, { serviceName })
  void showAlert({ dialogType: dialogs[status], description }, 'waits')
}
