import { startsAutomatically } from '@/banking/payment/paymentSteps'
import type { PaymentPage, PaymentStatus, Transaction } from '@/banking/payment/types'
import { paymentStates } from '@/banking/receipt/receiptStates'
import type { Form } from '@/forms/open/createForm'
import { getTitle } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { Configuration } from '@/core/constants'
import { forCustomer } from '@/platform/app/build'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'

/** What a payment shows. Its views lie on each other, and Back takes the upper one away. */
export type View =
  /** The camera looks for a code that fills the form. */
  | Readonly<{ name: 'scanner' }>
  /** Before the first payment to a shop of another bank. */
  | Readonly<{ name: 'terms'; agree: () => Promise<void> }>
  | Readonly<{ name: 'form' }>
  /** A step that asks the user: its place in the road, and what was known there. */
  | Readonly<{ name: 'confirm' | 'otp'; position: number; transaction: Transaction }>
  | Readonly<{ name: 'gateway'; address: string; transaction: Transaction }>
  | Readonly<{ name: 'receipt'; status: PaymentStatus; transaction: Transaction }>
  /** A page that starts by itself can't go on. */
  | Readonly<{ name: 'refusal'; reason?: string }>

export const SCANNER: View = { name: 'scanner' }
export const FORM: View = { name: 'form' }

/** Whether the form waits for a code. Other pages may lead to the scanner by a link. */
function scansFirst(page: PaymentPage, { isFromMMQR }: PaymentParams, { isForMerchants }: PaymentKind) {
  const { flow, scanForm, page_id } = page
  const never: readonly string[] = [
    Configuration.P2PTransfer,
    ...(isForMerchants ? [Configuration.MerchantTransfer] : []),
  ]
  // What a shop's code says leads on by itself. On other pages it would have no place to go.
  const takesCodes = isForMerchants || scanForm.page_field_configuration.length > 0
  const hasUse = (flow.isQRCode && takesCodes) || flow.isNFC.enabled === true
  return hasUse && !isFromMMQR && !startsAutomatically(page) && !never.includes(page_id)
}

/** What lies under the form. */
export const belowForm = (page: PaymentPage, params: PaymentParams, kind: PaymentKind): readonly View[] =>
  scansFirst(page, params, kind) ? [SCANNER] : []

/** What the toolbar says over a view. */
export function titleOf(view: View | undefined, page: PaymentPage): string {
  const { page_id, page_title, page_class, confirm_configuration, receipt_configuration } = page
  if (view?.name === 'otp') return text('common.twoFAAuth')
  const isOwnTitle = forCustomer(page_class === 'EMVCO', true)
  if (view?.name === 'terms') return isOwnTitle ? page_title : text('common.mmqr.termsandcondition')
  if (view?.name === 'confirm') return getTitle(confirm_configuration.confirmTitle) || page_title
  if (view?.name === 'receipt') return getTitle(receipt_configuration.receiptTitle) || page_title
  return page_id === Configuration.GenerateQRCode ? '' : page_title
}

/**
 * What a screen reader says when the upper view appears, before the lines that stand in it. Where nothing was confirmed, the
 * code is the last thing before the money goes: then it says there what is paid, and to whom.
 */
export function spokenTitle(views: readonly View[], page: PaymentPage, form: Pick<Form, 'spokenLines'>) {
  const view = views.at(-1)
  if (view?.name === 'confirm') return text('common.confirm')
  if (view?.name === 'receipt') {
    return text(paymentStates[view.status].result.title, { serviceName: page.page_title })
  }
  const isUnheard = view?.name === 'otp' && !views.some(({ name }) => name === 'confirm')
  return [titleOf(view, page), ...(isUnheard ? form.spokenLines() : [])].filter(Boolean).join(', ')
}
