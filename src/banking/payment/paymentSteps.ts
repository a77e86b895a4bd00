import { isObjectEmpty } from '@/core/values/objects'
import { readCharge } from '@/store/bindings'
import type { PaymentPage, Transaction } from './types'

export type StepName = 'balance' | 'delete' | 'summary' | 'confirm' | 'otp' | 'question' | 'submit'

/** Without a form for it, nobody could type a code. */
const hasOtpForm = ({ otpPage }: Partial<PaymentPage>) => !!otpPage && otpPage.page_field_configuration.length > 0

const asksForOtp = (page: Partial<PaymentPage> & Pick<PaymentPage, 'flow'>) =>
  (page.flow.isOTP || page.flow.is2FA) && hasOtpForm(page)

/** Whether the bank sends the code with its answer to the submit, not before. */
export const submitSendsOtp = (page: PaymentPage) =>
  page.flow.isOTP && !page.otpCalls.generate_url && page.page_field_configuration.length > 0 && hasOtpForm(page)

/** A confirmation page without content would have nothing to confirm. */
export const confirmsInDialog = ({ flow, confirm_configuration }: PaymentPage) =>
  flow.isDialog || isObjectEmpty(confirm_configuration)

const usualOrder: readonly StepName[] = ['balance', 'delete', 'summary', 'confirm', 'otp', 'question', 'submit']
const otpFirst: readonly StepName[] = ['balance', 'delete', 'otp', 'summary', 'confirm', 'question', 'submit']
const otpLast: readonly StepName[] = ['balance', 'delete', 'summary', 'confirm', 'question', 'submit', 'otp']

/** The steps of a page's payment, from the form to the bank's last answer. */
export function paymentSteps(
  page: PaymentPage,
  { isDelete = false, startsWithOtp = false }: Pick<Transaction, 'isDelete' | 'startsWithOtp'> = {},
): readonly StepName[] {
  const { flow, otpCalls, page_submit_configuration: submitted } = page
  const { isDialog, isPage, displayOTPAfterSubmit } = flow
  const hasQuestion = flow.confirmDialog.enabled === true
  const asksToConfirm = isDialog || isPage || hasQuestion
  const hasOtp = asksForOtp(page)
  const isOtpFirst = displayOTPAfterSubmit && !submitSendsOtp(page)
  // A submit that checks the code and has a result of its own follows the code at once.
  const skipsSummary = hasOtp && isOtpFirst && !otpCalls.verify_url && submitted.isDirectSuccessScreen === true
  const hasSummary = asksToConfirm && (startsWithOtp ? displayOTPAfterSubmit : true) && !skipsSummary

  const isNeeded: Readonly<Record<StepName, boolean>> = {
    balance: flow.isBalanceCheck && !startsWithOtp,
    delete: isDelete && (displayOTPAfterSubmit || !asksToConfirm) && !startsWithOtp,
    summary: hasSummary && submitted.before_submit_url !== undefined,
    confirm: hasSummary && (isDialog || !hasQuestion),
    otp: hasOtp,
    question: hasQuestion,
    submit: true,
  }
  if (page.page_field_configuration.length === 0) return isNeeded.question ? ['question', 'submit'] : ['submit']
  if (!submitSendsOtp(page)) return (isOtpFirst ? otpFirst : usualOrder).filter((step) => isNeeded[step])
  // Without an address that checks the code, the submit goes out again with it.
  return [...otpLast.filter((step) => isNeeded[step]), ...(otpCalls.verify_url ? [] : (['submit'] as const))]
}

/** Whether nothing is paid, such as where the user's own code shows: there is nothing to fill in, and no amount. */
export const isDisplayOnly = (
  { page_field_configuration: rows }: PaymentPage,
  { request }: Pick<Transaction, 'request'>,
) => rows.length === 0 && readCharge(request.amount)?.lte(0) === true

/** Whether the user reads all of it once more before anything is paid. A dialog only asks. */
export const hasConfirmPage = (page: PaymentPage) => paymentSteps(page).includes('confirm') && !confirmsInDialog(page)

/** Whether the payment begins without the user, who has nothing to fill in but a code. */
export const startsAutomatically = (
  page: Partial<PaymentPage> & Pick<PaymentPage, 'flow' | 'page_field_configuration'>,
) =>
  page.flow.isDirectReceipt ||
  (page.flow.isDirectOtpScreen && asksForOtp(page)) ||
  page.page_field_configuration.length === 0
