import { isObjectEmpty } from '@/core/values/objects'
import { asksForSecret } from '@/forms/page/asksForSecret'
import { readCharge } from '@/store/bindings'
import { getRedirectionConfiguration, RESULT_SCREEN } from './redirection'
import { isForwarded, submitTarget } from './submitTarget'
import type { PaymentPage, Transaction } from './types'

/**
 * "charges" asks the bank for the fees. "confirm" asks the user for the payment in general, on a page or in a dialog;
 * "question" is one that the page has configured.
 */
export type StepName = 'balance' | 'delete' | 'charges' | 'confirm' | 'otp' | 'question' | 'submit'

/** Whether the page has a form into which the user can type the OTP. */
const hasOtpForm = ({ otpPage }: Partial<PaymentPage>) => !!otpPage && otpPage.page_field_configuration.length > 0

/** Whether the user has to type an OTP, or another code that they already have. */
const asksForOtp = (page: Partial<PaymentPage> & Pick<PaymentPage, 'flow'>) =>
  (page.flow.isOTP || page.flow.is2FA) && hasOtpForm(page)

/** Whether the submit makes the bank send the OTP. Otherwise the user gets it before the submit. */
export const submitSendsOtp = (page: PaymentPage) =>
  page.flow.isOTP && !page.otpCalls.generate_url && page.page_field_configuration.length > 0 && hasOtpForm(page)

/** Whether the user confirms in a dialog. It also replaces a confirmation page that has no content. */
export const confirmsInDialog = ({ flow, confirm_configuration }: PaymentPage) =>
  flow.isDialog || isObjectEmpty(confirm_configuration)

const usualOrder: readonly StepName[] = ['balance', 'delete', 'charges', 'confirm', 'otp', 'question', 'submit']
const otpFirst: readonly StepName[] = ['balance', 'delete', 'otp', 'charges', 'confirm', 'question', 'submit']
const otpLast: readonly StepName[] = ['balance', 'delete', 'charges', 'confirm', 'question', 'submit', 'otp']

/** Returns the steps of a payment in their order, from the form to the bank's last answer. */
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
  // A submit that checks the OTP and shows its own result comes right after the OTP.
  const skipsConfirmation = hasOtp && isOtpFirst && !otpCalls.verify_url && submitted.isDirectSuccessScreen === true
  const hasConfirmation = asksToConfirm && (!startsWithOtp || displayOTPAfterSubmit) && !skipsConfirmation

  const isNeeded: Readonly<Record<StepName, boolean>> = {
    balance: flow.isBalanceCheck && !startsWithOtp,
    delete: isDelete && (displayOTPAfterSubmit || !asksToConfirm) && !startsWithOtp,
    charges: hasConfirmation && submitted.before_submit_url !== undefined,
    confirm: hasConfirmation && (isDialog || !hasQuestion),
    otp: hasOtp,
    question: hasQuestion,
    submit: true,
  }
  if (page.page_field_configuration.length === 0) return isNeeded.question ? ['question', 'submit'] : ['submit']
  if (!submitSendsOtp(page)) return (isOtpFirst ? otpFirst : usualOrder).filter((step) => isNeeded[step])
  // Without an address that checks the OTP, the submit is sent again with it.
  return [...otpLast.filter((step) => isNeeded[step]), ...(otpCalls.verify_url ? [] : (['submit'] as const))]
}

type Started = Pick<Transaction, 'request' | 'fieldValues' | 'isDelete' | 'startsWithOtp'>

/**
 * Whether the page only looks something up for the next one, such as the bill of a meter, or passes its values on: the user
 * types no PIN and no OTP, and confirms nothing.
 */
function onlyLooksUp(page: PaymentPage, transaction: Started) {
  const { screenName = RESULT_SCREEN } = getRedirectionConfiguration(page, {}) ?? {}
  const asksUser = paymentSteps(page, transaction).some((step) => !['balance', 'charges', 'submit'].includes(step))
  const hasPin = page.page_field_configuration.some(({ row }) => row.some(asksForSecret))
  const leadsOn =
    page.page_submit_configuration.isDirectSuccessScreen === true ||
    isForwarded(page, submitTarget(page, transaction).url)
  return leadsOn && screenName !== RESULT_SCREEN && !asksUser && !hasPin
}

/** Whether the submit pays nothing: it looks something up, or only shows something without an amount, such as a QR code. */
export const paysNothing = (page: PaymentPage, transaction: Started) =>
  page.page_field_configuration.length === 0
    ? readCharge(transaction.request.amount)?.lte(0) === true
    : onlyLooksUp(page, transaction)

/** Whether a page shows all values again before the payment. A dialog only asks. */
export const hasConfirmPage = (page: PaymentPage) => paymentSteps(page).includes('confirm') && !confirmsInDialog(page)

/** Whether the payment starts by itself, because the user has nothing to fill in, or only an OTP. */
export const startsAutomatically = (
  page: Partial<PaymentPage> & Pick<PaymentPage, 'flow' | 'page_field_configuration'>,
) =>
  page.flow.isDirectReceipt ||
  (page.flow.isDirectOtpScreen && asksForOtp(page)) ||
  page.page_field_configuration.length === 0
