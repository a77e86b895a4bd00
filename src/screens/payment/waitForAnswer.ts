import { submitSendsOtp } from '@/banking/payment/paymentSteps'
import type { PaymentPage } from '@/banking/payment/types'
import { text } from '@/localisation/strings'
import { withCountdown } from '@/navigation/overlays/countdown'
import { withProgress } from '@/navigation/overlays/progress'
import { isLost } from '@/network/answer'
import type { ApiResponse } from '@/network/types'

/** `later` is the bank's own answer, if the countdown has ended before it. */
type Waited = Readonly<{ answer: ApiResponse; later?: Promise<ApiResponse> }>

/** Covers the screen until the bank has answered a payment that was sent to `url`, or until the countdown ends. */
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

/** Waits for a payment to a merchant only until the countdown ends, since other customers may be waiting in the shop. */
export const waitForMerchant: Wait = async (answer, url, page) => {
  if (url !== 'adapter/v1/c2mtransfermmqr') return waitForAnswer(answer, url, page)
  // A lost answer means a pending payment, unless the request was only for an OTP.
  const result = answer.then((given) => (isLost(given) && !submitSendsOtp(page) ? stillPending() : given))
  const inTime = await withCountdown(result)
  return inTime ? { answer: inTime } : { answer: stillPending(), later: result }
}
