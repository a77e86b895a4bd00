import { text } from '@/localisation/strings'
import { UNWANTED } from '@/network/answer'
import { ApiEndpoints } from '@/network/endpoints'
import { reloadAccount } from '@/store/account'
import { run } from '@/store/run'
import { refused, refusedWith } from '../outcome'
import { getRedirectionConfiguration } from '../redirection'
import { sentRequest } from '../sentRequest'
import { isForwarded, submitTarget } from '../submitTarget'
import { recordAnswer } from './recordAnswer'
import { requestBody } from './step'
import type { PaymentStep } from './step'

/** Sends the payment, or passes its values to the next screen without sending it. */
export const submitPayment: PaymentStep = async (context) => {
  const { page, transaction, host } = context
  const { url = '' } = submitTarget(page, transaction)
  const next = isForwarded(page, url) ? getRedirectionConfiguration(page, sentRequest(transaction)) : undefined
  if (next) return { to: 'forward', next }
  if (isForwarded(page, url) || url === '') return refusedWith(text('common.pleaseTryAfterSometime'))

  // Returns the answer even if the screen has closed.
  const answer = await host.withPaymentProgress(
    run('POST_FORM_CONFIGURATION', requestBody(context).data ?? {}, { method: url }),
    url,
  )
  if (answer === UNWANTED) return refused()
  if (url === ApiEndpoints.updateProfile) {
    // Load the logged-in user's account, not the payer's: the whole app uses this answer.
    void reloadAccount()
  }
  return recordAnswer(transaction, answer)
}
