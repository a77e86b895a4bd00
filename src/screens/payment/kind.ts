import type { ComponentType } from 'react'
import type { PaymentPage, ReceiptViewProps } from '@/banking/payment/types'
import { withProgress } from '@/navigation/overlays/progress'
import type { ApiResponse } from '@/network/types'
import { ReceiptView } from '@/widgets/receipt/ReceiptView'

/** All that sets one payment screen apart from another. */
export type PaymentKind = Readonly<{
  /** Opens the pages that follow on a payment: to edit a record, or to redeem what was bought. */
  route: 'FormScreenNew' | 'FormScreenNewMMQR'
  /** Covers the screen until the bank has answered. */
  whilePaying(answer: Promise<ApiResponse>, page: PaymentPage): Promise<ApiResponse>
  Receipt: ComponentType<ReceiptViewProps>
}>

export const usualPayment: PaymentKind = {
  route: 'FormScreenNew',
  whilePaying(answer, { flow: { progressDialog } }) {
    return withProgress(answer, progressDialog.enabled ? progressDialog.message : undefined)
  },
  Receipt: ReceiptView,
}

export const merchantPayment: PaymentKind = { ...usualPayment, route: 'FormScreenNewMMQR' }
