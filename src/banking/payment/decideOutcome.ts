import { confirmedStatus, paymentStatusOf } from '@/core/money/statuses'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isObjectEmpty } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { readReceipt } from '@/forms/options/receiptOptions'
import { text } from '@/localisation/strings'
import { isLost } from '@/network/answer'
import { judge, paymentError } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { refused, refusedWith } from './outcome'
import type { Outcome } from './outcome'
import { getRedirectionConfiguration, RESULT_SCREEN } from './redirection'
import { paysNothing, submitSendsOtp } from './paymentSteps'
import { paymentStates } from '../receipt/receiptStates'
import { sentRequest } from './sentRequest'
import { markWrongPin } from './markWrongPin'
import { submitTarget } from './submitTarget'
import type { PaymentPage, PaymentStatus, Transaction } from './types'

export type Payment = Readonly<{ answer: ApiResponse; page: PaymentPage; transaction: Transaction }>
/** Decides what happens after a refusal that no row of the table handles. */
export type Refuse = (payment: Payment) => Outcome
/** Returns nothing to let the next row decide. */
type Decide = (payment: Payment) => Outcome | undefined
type Row = Readonly<
  {
    matches: (payment: Payment) => boolean
    /**
     * The payment is over after this outcome. So the row doesn't apply while an OTP is awaited, and uses the most exact
     * status in the answer.
     */
    isFinal?: true
  } & Record<PaymentStatus, Decide>
>

/** Shows the bank's reason for the refusal. */
export const refuse = ({ answer, page, transaction }: Payment) =>
  markWrongPin(refusedWith(paymentError(answer)), answer, page, transaction)
const tryNextRow: Decide = () => undefined
const showPage =
  (to: 'receipt' | 'result', status: PaymentStatus): Decide =>
  () => ({ to, status })

/** Whether the user redeems after the payment what they have bought. */
const isRedemption = ({ page }: Payment) =>
  page.page_submit_configuration.page_submit_on_success_url === '/app/redeem-token-form'

/** What the user should know before they repeat a payment, or a change whose answer was lost. */
function pendingAdvice({ answer, transaction }: Payment) {
  if (!isEmpty(transaction.request.amount)) return text('receipt.checkPassbook')
  return isLost(answer) ? text('common.changeInDoubt') : undefined
}

/** Shows the result in a message, and then closes the payment. */
const showMessage =
  (status: PaymentStatus): Decide =>
  (payment) => {
    const { answer, page } = payment
    const fromBank = isLost(answer) ? undefined : readText(answer.message)
    const result = text(paymentStates[status].result.title, { serviceName: page.page_title })
    // Some banks write "Success" into each answer that isn't a refusal.
    const lines = status === 'pending' ? [result, fromBank, pendingAdvice(payment)] : [fromBank ?? result]
    return {
      to: 'message',
      status,
      message: lines.filter(Boolean).join('\n\n'),
      leadsTo: status === 'success' && isRedemption(payment) ? 'redeem' : 'home',
    }
  }

/** Opens the web page of another company, where the user goes on paying. */
const openGateway: Decide = ({ answer, page }) => {
  const address = readText(getValueUsingKey(page.flow.isPaymentGateway.redirectUrlFrom, answer))
  if (address === undefined) return undefined
  // Other addresses, such as scripts, would run within the app. Without the page, the payment stays pending.
  return /^https?:\/\//i.test(address) ? { to: 'gateway', address } : { to: 'receipt', status: 'pending' }
}

/** The most exact status in the answer: the page's receipt may have a path to one. Otherwise `status`. */
function confirmedStatusOf({ answer, page }: Payment, status: PaymentStatus) {
  const path = readReceipt(page.receipt_configuration)?.header?.statusBindFrom
  return path === undefined ? status : confirmedStatus(status, getValueUsingKey(path, answer))
}

/** Opens the next screen that the page names. */
const openNext: Decide = (payment) => {
  const { answer, page, transaction } = payment
  if (!awaitsOtp(payment) && confirmedStatusOf(payment, 'success') !== 'success') return undefined
  const next = getRedirectionConfiguration(page, sentRequest(transaction), answer)
  return next && { to: 'screen', status: awaitsOtp(payment) ? 'pending' : 'success', next }
}

const askForOtp: Decide = () => ({ to: 'otp' })

/** Whether the submit has only made the bank send an OTP, so nothing has been paid yet. */
const awaitsOtp = ({ page, transaction }: Pick<Payment, 'page' | 'transaction'>) =>
  submitSendsOtp(page) && !transaction.hasOtp

/** Whether the page names a next screen that can open now. The result screen has to wait for the OTP. */
function hasNextScreen(payment: Payment) {
  const { screenName } = getRedirectionConfiguration(payment.page, payment.transaction.request) ?? {}
  return screenName !== undefined && !(screenName === RESULT_SCREEN && awaitsOtp(payment))
}

/** The first row that matches and returns an outcome decides. If there is none, a receipt opens. */
const rows: readonly Row[] = [
  {
    matches: ({ page }) =>
      isObjectEmpty(page.receipt_configuration) && page.page_submit_configuration.isDialog !== false,
    isFinal: true,
    success: showMessage('success'),
    pending: showMessage('pending'),
    failed: refuse,
  },
  { matches: isRedemption, isFinal: true, success: () => ({ to: 'redeem' }), pending: tryNextRow, failed: refuse },
  {
    matches: ({ page }) => page.flow.isPaymentGateway.enabled === true,
    success: openGateway,
    pending: tryNextRow,
    failed: tryNextRow,
  },
  {
    matches: (payment) =>
      payment.page.page_submit_configuration.isDirectSuccessScreen === true && hasNextScreen(payment),
    success: openNext,
    pending: tryNextRow,
    failed: tryNextRow,
  },
  {
    matches: ({ page, transaction }) =>
      page.page_submit_configuration.isDirectSuccessScreen === true ||
      submitTarget(page, transaction).isDirectSuccessScreen === true,
    isFinal: true,
    success: showPage('result', 'success'),
    pending: showPage('result', 'pending'),
    failed: refuse,
  },
  { matches: awaitsOtp, success: askForOtp, pending: askForOtp, failed: refuse },
]

/** Decides what the user sees after the bank's answer to the payment. */
export function decideOutcome(
  answer: ApiResponse,
  page: PaymentPage,
  transaction: Transaction,
  refuseOther: Refuse = refuse,
): Outcome {
  const verdict = judge(answer)
  if (verdict.endsLogin) return refused(verdict)
  const payment = { answer, page, transaction }
  const movesNoMoney = paysNothing(page, transaction) || awaitsOtp(payment)
  if (isLost(answer) && movesNoMoney) return refusedWith(text('common.noAnswer'), 'Info')
  const status = paymentStatusOf(answer)
  const confirmed = confirmedStatusOf(payment, status)
  for (const row of rows) {
    const matches = row.matches(payment) && !(row.isFinal && awaitsOtp(payment))
    const outcome = matches ? row[row.isFinal ? confirmed : status](payment) : undefined
    if (outcome) return outcome
  }
  // A refusal by the bank itself has data. Without data, the payment hasn't reached the bank: a receipt shows that.
  if (status === 'failed' && answer.data) return refuseOther(payment)
  return { to: 'receipt', status: confirmed }
}
