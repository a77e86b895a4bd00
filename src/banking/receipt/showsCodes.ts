import { isObjectEmpty } from '@/core/values/objects'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { PaymentPage, PaymentStatus } from '../payment/types'

/** Whether nothing was paid: the user gets a QR code, with which other people can pay. */
export const showsCodes = (page: PaymentPage, status: PaymentStatus | 'confirm') =>
  status === 'success' &&
  page.flow.isQRReceipt &&
  !isObjectEmpty(readReceipt(page.receipt_configuration)?.fieldConfiguration)
