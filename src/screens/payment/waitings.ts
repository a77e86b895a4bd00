import { submitSendsOtp } from '@/banking/payment/paymentSteps'
import type { PaymentPage } from '@/banking/payment/types'
import { text } from '@/localisation/strings'
import { withCountdown } from '@/navigation/overlays/countdown'
import { withProgress } from '@/navigation/overlays/progress'
import { isLost } from '@/network/answer'
import type { ApiResponse } from '@/network/types'

/** `later` is the bank's own answer, if the user has been told something before it. */
type Waited = Readonly<{ answer: ApiResponse; later?: Promise<ApiResponse> }>

/** Covers the screen until the bank has answered a payment that was sent to `url`, or for as long as anybody waits. */
export type Wait = (answer: Promise<ApiResponse>, url: string, page: PaymentPage) => Promise<Waited>

export const waitForAnswer: Wait = async (answer, _url, { flow: { progressDialog } }) => ({
  answer: await withProgress(answer, progressDialog.enabled ? progressDialog.message : undefined),
})

const stillPending = (): ApiResponse => ({
  statusCode: 200,
  responseCode: 2,
  errCode: '-140005',
  message: text('common.mmqr.paymentpending'),
})

/** With a queue behind them, nobody waits for a merchant's bank longer than the countdown runs. */
export const waitForMerchant: Wait = async (answer, url, page) => {
  if (url !== 'adapter/v1/c2mtransfermmqr') return waitForAnswer(answer, url, page)
  // Nothing is pending while a code is awaited.
  const told = answer.then((given) => (isLost(given) && !submitSendsOtp(page) ? stillPending() : given))
  const inTime = await withCountdown(told)
  return inTime ? { answer: inTime } : { answer: stillPending(), later: told }
}
