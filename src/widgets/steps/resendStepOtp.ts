import type { Id } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { showFailure } from '@/navigation/overlays/showFailure'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import { inSameLogin } from '@/store/session'

/**
 * Asks the bank to send the OTP of this transaction again. The user may not be logged in yet, so the request names no
 * user. Without `accessToken`, it is sent with the token of the login.
 */
export async function resendStepOtp(
  { url, method }: Readonly<{ url: string; method: string }>,
  transactionId: Id = '',
  accessToken = '',
) {
  if (!url) return showFailure('error.message.serverError2')
  const request = { data: { transactionId } }
  const options = { url, method, request, accessToken, replaceLoggedInUser: true, changes: false }
  const answer = await inSameLogin(withProgress(callAPI(options)))
  if (answer && validateResponse(answer, { isOthers: accessToken !== '' }))
    void showAlert({ dialogType: DialogTypes.Success, description: text('otp.successMsg') })
}
