import { isObjectEmpty } from '@/core/values/objects'
import { readCharge } from '@/store/bindings'
import type { PaymentPage, Transaction } from './types'

export type StepName = 'balance' | 'delete' | 'summary' | 'confirm' | 'otp' | 'question' | 'submit'

/** Without a form for it, nobody could type a code. */
const hasCodeForm = ({ otpPage }: Partial<PaymentPage>) => !!otpPage && otpPage.page_field_configuration.length > 0

const asksForCode = (page: Partial<PaymentPage> & Pick<PaymentPage, 'flow'>) =>
  (page.flow.isOTP || page.flow.is2FA) && hasCodeForm(page)

/** Whether the bank sends the code with its answer to the submit, not before. */
export const submitSendsOtp = (page: PaymentPage) =>
  page.flow.isOTP && !page.otpCalls.generate_url && page.page_field_configuration.length > 0 && hasCodeForm(page)

/** A confirmation page without content would have nothing to confirm. */
export const confirmsInDialog = ({ flow, confirm_configuration }: PaymentPage) =>
  flow.isDialog || isObjectEmpty(confirm_configuration)

const usual: readonly StepName[] = ['balance', 'delete', 'summary', 'confirm', 'otp', 'question', 'submit']
const codeFirst: readonly StepName[] = ['balance', 'delete', 'otp', 'summary', 'confirm', 'question', 'submit']
const codeLast: readonly StepName[] = ['balance', 'delete', 'summary', 'confirm', 'question', 'submit', 'otp']

/** The steps of a page's payment, from the form to the bank's last answer. */
export function paymentSteps(
  page: PaymentPage,
  { isDelete = false, startsWithCode = false }: Pick<Transaction, 'isDelete' | 'startsWithCode'> = {},
): readonly StepName[] {
  const { flow, otpCalls, page_submit_configuration: submitted } = page
  const { isDialog, isPage, displayOTPAfterSubmit } = flow
  const hasQuestion = flow.confirmDialog.enabled === true
  const asks = isDialog || isPage || hasQuestion
  const hasCode = asksForCode(page)
  const isCodeFirst = displayOTPAfterSubmit && !submitSendsOtp(page)
  // A submit that checks the code and has a result of its own follows the code at once.
  const skipsSummary = hasCode && isCodeFirst && !otpCalls.verify_url && submitted.isDirectSuccessScreen === true
  const hasSummary = asks && (startsWithCode ? displayOTPAfterSubmit : true) && !skipsSummary

  const runs: Readonly<Record<StepName, boolean>> = {
    balance: flow.isBalanceCheck && !startsWithCode,
    delete: isDelete && (displayOTPAfterSubmit || !asks) && !startsWithCode,
    summary: hasSummary && submitted.before_submit_url !== undefined,
    confirm: hasSummary && (isDialog || !hasQuestion),
    otp: hasCode,
    question: hasQuestion,
    submit: true,
  }
  if (page.page_field_configuration.length === 0) return runs.question ? ['question', 'submit'] : ['submit']
  if (!submitSendsOtp(page)) return (isCodeFirst ? codeFirst : usual).filter((step) => runs[step])
  // Without an address that checks the code, the submit goes out again with it.
  return [...codeLast.filter((step) => runs[step]), ...(otpCalls.verify_url ? [] : (['submit'] as const))]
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
  (page.flow.isDirectOtpScreen && asksForCode(page)) ||
  page.page_field_configuration.length === 0
