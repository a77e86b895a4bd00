import { getValueUsingKey } from '@/core/values/paths'
import { readId } from '@/core/values/readers'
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
 * user. Without `accessToken`, it is sent with the token of the login. Returns the id of the new OTP, if it has another one.
 */
export async function resendStepOtp(
  { url, method }: Readonly<{ url: string; method: string }>,
  transactionId: Id = '',
  accessToken = '',
): Promise<Id | undefined> {
  if (!url) {
    showFailure('error.message.serverError2')
    return undefined
  }
  const request = { data: { transactionId } }
  const options = { url, method: method || 'GET', request, accessToken, replaceLoggedInUser: true, changes: false }
  const answer = await inSameLogin(withProgress(callAPI(options)))
  if (!answer || !validateResponse(answer, { isOthers: accessToken !== '' })) return undefined
  void showAlert({ dialogType: DialogTypes.Success, description: text('otp.successMsg') })
  return readId(getValueUsingKey('data.transactionId', answer))
}
