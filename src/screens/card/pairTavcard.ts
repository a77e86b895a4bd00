import { fillUserNumber } from '@/banking/steps/fillUserNumber'
import { postStep } from '@/banking/steps/sendStep'
import type { FormRequest } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { returnTo } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { validateResponse } from '@/navigation/session'
import { codeText } from '@/network/judge'
import { disableBiometric } from '@/store/bindings'
import { inSameLogin } from '@/store/session'
import type { StepRow } from '@/widgets/steps/stepRow'
import { alertSuccess } from '@/widgets/steps/outcomeAlerts'
import { pairingLayout } from './pairingLayout'

async function resendOtp(url: string, data: FormRequest) {
  const answer = await inSameLogin(withProgress(postStep(pairTavcard, { url, data })))
  if (answer && validateResponse(answer)) void alertSuccess(codeText(answer.errCode) ?? text('otp.successMsg'))
}

/** Links the bank's plastic card to the wallet. The bank sends an OTP to the card's owner. */
export const pairTavcard: StepRow = {
  page: pairingLayout,
  requests: 'FORGOTPIN', // the bank uses the same ones to pair a card
  fill: fillUserNumber,
  forgets: true,
  options: ({ sent: [first] }) => ({
    isSubmitApiCall: true,
    linkButtonAPICall: (url) => void resendOtp(url, first?.request ?? {}),
  }),
  ends: ({ page_submit_on_mobile_success_url: route = '' }) => ({ to: 'result', route }),
  done: 'common.successful',
  // The card's page loads again when the user returns to it.
  seenAt: () => (returnTo('TavcardDashboardScreen') ? undefined : 'TavcardDashboardScreen'),
  // The stored password stays: the user can still log in with it.
  settles: disableBiometric,
}
