import { startsAutomatically } from '@/banking/payment/paymentSteps'
import type { PaymentPage, PaymentStatus, Transaction } from '@/banking/payment/types'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { showsCodes } from '@/banking/receipt/showsCodes'
import type { Form } from '@/forms/open/createForm'
import { getTitle } from '@/localisation/localised'
import { findText, text } from '@/localisation/strings'
import { Configuration } from '@/core/constants'
import { forCustomer } from '@/platform/app/build'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'

/** A view of a payment. The views lie on each other, and Back closes the top one. */
export type View =
  /** The camera scans a QR code that fills the form. */
  | Readonly<{ name: 'scanner' }>
  /** Before the first payment to a shop of another bank. */
  | Readonly<{ name: 'terms'; agree: () => Promise<void> }>
  | Readonly<{ name: 'form' }>
  /** A step that waits for the user, with its position among the payment's steps, and the transaction so far. */
  | Readonly<{ name: 'confirm' | 'otp'; position: number; transaction: Transaction }>
  | Readonly<{ name: 'gateway'; address: string; transaction: Transaction }>
  | Readonly<{ name: 'receipt'; status: PaymentStatus; transaction: Transaction }>
  /** A payment that starts automatically has failed before there was a receipt. */
  | Readonly<{ name: 'refusal'; reason?: string }>

export const SCANNER: View = { name: 'scanner' }
export const FORM: View = { name: 'form' }

/** Whether the scanner opens before the form. On other pages, a link may open it. */
function scansFirst(page: PaymentPage, { isFromMMQR }: PaymentParams, { isForMerchants }: PaymentKind) {
  const { flow, scanForm, page_id } = page
  const never: readonly string[] = [
    Configuration.P2PTransfer,
    ...(isForMerchants ? [Configuration.MerchantTransfer] : []),
  ]
  // A shop's QR code leads to the right page by itself. Other codes need a field that they can fill.
  const takesCodes = isForMerchants || scanForm.page_field_configuration.length > 0
  const hasUse = (flow.isQRCode && takesCodes) || flow.isNFC.enabled === true
  return hasUse && !isFromMMQR && !startsAutomatically(page) && !never.includes(page_id)
}

/** The views below the form. */
export const belowForm = (page: PaymentPage, params: PaymentParams, kind: PaymentKind): readonly View[] =>
  scansFirst(page, params, kind) ? [SCANNER] : []

/** The header's title for a view. */
export function titleOf(view: View | undefined, page: PaymentPage): string {
  const { page_id, page_title, page_class, confirm_configuration, receipt_configuration } = page
  if (view?.name === 'otp') return text('common.twoFAAuth')
  const isOwnTitle = forCustomer(page_class === 'EMVCO', true)
  if (view?.name === 'terms') return isOwnTitle ? page_title : text('common.mmqr.termsandcondition')
  if (view?.name === 'confirm') return getTitle(confirm_configuration.confirmTitle) || page_title
  if (view?.name === 'receipt') return getTitle(receipt_configuration.receiptTitle) || page_title
  return page_id === Configuration.GenerateQRCode ? '' : page_title
}

/** The header's text below the title. An OTP page says what is paid, and with the bank's sentence where the code went. */
export function descriptionOf(view: View | undefined, { page_title, page_description, flow }: PaymentPage): string {
  if (view?.name !== 'otp') return page_description
  // The page on which a saved record is deleted is mostly called "Change …".
  const subject = view.transaction.isDelete ? text('common.delete') : page_title
  // For a second factor, the bank sends nothing: the user already has the code.
  const sentence = flow.isOTP && findText('common.otpScreenDescription')
  return [subject, sentence || page_description].filter(Boolean).join('<LineBreak>')
}

/**
 * What a screen reader reads when the top view opens, before the view's own text. If the payment has no confirmation, it
 * also reads the form's values before the OTP, which is the last step before the payment.
 */
export function spokenTitle(views: readonly View[], page: PaymentPage, form: Pick<Form, 'spokenLines'>) {
  const view = views.at(-1)
  if (view?.name === 'confirm') return text('common.confirm')
  if (view?.name === 'receipt' && !showsCodes(page, view.status)) {
    return text(paymentStates[view.status].result.title, { serviceName: page.page_title })
  }
  const isUnconfirmed = view?.name === 'otp' && !views.some(({ name }) => name === 'confirm')
  return [titleOf(view, page), ...(isUnconfirmed ? form.spokenLines() : [])].filter(Boolean).join(', ')
}
