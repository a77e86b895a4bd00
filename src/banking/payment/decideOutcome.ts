import { confirmedStatus, paymentStatusOf } from '@/core/money/statuses'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isObjectEmpty } from '@/core/values/objects'
import { readReceipt } from '@/forms/options/receiptOptions'
import { text } from '@/localisation/strings'
import { isLost } from '@/network/answer'
import { errorText, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { refused, refusedWith } from './outcome'
import type { Outcome } from './outcome'
import { getRedirectionConfiguration, RESULT_SCREEN } from './redirection'
import { isDisplayOnly, submitSendsOtp } from './paymentSteps'
import { sentRequest } from './sentRequest'
import { markWrongPin } from './markWrongPin'
import { submitTarget } from './submitTarget'
import type { PaymentPage, PaymentStatus, Transaction } from './types'

export type Payment = Readonly<{ answer: ApiResponse; page: PaymentPage; transaction: Transaction }>
/** What follows a refusal that no rule of the page's own takes. */
export type Refuse = (payment: Payment) => Outcome
/** Without an outcome, the next row decides. */
type Decide = (payment: Payment) => Outcome | undefined
type Row = Readonly<
  {
    matches: (payment: Payment) => boolean
    /** Tells the user that it is over, which it isn't while a code is awaited. */
    isFinal?: true
  } & Record<PaymentStatus, Decide>
>

export const refuse = ({ answer, page, transaction }: Payment) =>
  markWrongPin(refusedWith(errorText(answer)), answer, page, transaction)
const tryNextRow: Decide = () => undefined
const showPage =
  (to: 'receipt' | 'result', status: PaymentStatus): Decide =>
  () => ({ to, status })

const isRedemption = ({ page }: Payment) =>
  page.page_submit_configuration.page_submit_on_success_url === '/app/redeem-token-form'

/** Says how it went, and leaves the page. */
const showMessage =
  (status: PaymentStatus): Decide =>
  (payment) => ({
    to: 'message',
    status,
    message:
      status === 'success'
        ? (payment.answer.message ?? '')
        : text('receipt.receiptPendingStatus', { serviceName: payment.page.page_title }),
    leadsTo: status === 'success' && isRedemption(payment) ? 'redeem' : 'home',
  })

const openGateway: Decide = ({ answer, page }) => {
  const address = readText(getValueUsingKey(page.flow.isPaymentGateway.redirectUrlFrom, answer))
  if (address === undefined) return undefined
  // Any other kind of address would run within the app. Without the page, nobody has paid yet.
  return /^https?:\/\//i.test(address) ? { to: 'gateway', address } : { to: 'receipt', status: 'pending' }
}

/** The receipt may name a place where the answer says more exactly how it went. */
function confirmedStatusOf({ answer, page }: Payment, status: PaymentStatus) {
  const path = readReceipt(page.receipt_configuration)?.header?.statusBindFrom
  return path === undefined ? status : confirmedStatus(status, getValueUsingKey(path, answer))
}

const openNext: Decide = (payment) => {
  const { answer, page, transaction } = payment
  if (!awaitsOtp(payment) && confirmedStatusOf(payment, 'success') !== 'success')
    return { to: 'result', status: 'pending' }
  const next = getRedirectionConfiguration(page, sentRequest(transaction), answer)
  return next && { to: 'screen', status: awaitsOtp(payment) ? 'pending' : 'success', next }
}

const askForOtp: Decide = () => ({ to: 'otp' })

/** The submit only has a code sent: nobody has paid yet. */
const awaitsOtp = ({ page, transaction }: Pick<Payment, 'page' | 'transaction'>) =>
  submitSendsOtp(page) && !transaction.hasOtp

/** Whether the page names a screen that follows. One that says that all is done has to wait for the code. */
function hasNextScreen(payment: Payment) {
  const { screenName } = getRedirectionConfiguration(payment.page, payment.transaction.request) ?? {}
  return screenName !== undefined && !(screenName === RESULT_SCREEN && awaitsOtp(payment))
}

/** The first row that fits and gives an outcome decides. Without one, there is a receipt. */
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
    pending: showPage('result', 'pending'),
    failed: showPage('result', 'failed'),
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

/** What the bank's last answer means for the user. */
export function decideOutcome(
  answer: ApiResponse,
  page: PaymentPage,
  transaction: Transaction,
  refuseOther: Refuse = refuse,
): Outcome {
  const verdict = judge(answer)
  if (verdict.endsLogin) return refused(verdict)
  const payment = { answer, page, transaction }
  const movesNoMoney = isDisplayOnly(page, transaction) || awaitsOtp(payment)
  if (isLost(answer) && movesNoMoney) return refusedWith(text('common.noAnswerYet'))
  const status = paymentStatusOf(answer)
  const confirmed = confirmedStatusOf(payment, status)
  for (const row of rows) {
    const matches = row.matches(payment) && !(row.isFinal && awaitsOtp(payment))
    const outcome = matches ? row[row.isFinal ? confirmed : status](payment) : undefined
    if (outcome) return outcome
  }
  // A refusal of the bank's has data. Without them, the payment hasn't reached it.
  if (status === 'failed' && answer.data) return refuseOther(payment)
  return { to: 'receipt', status: confirmed }
}
