import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import { showFailure } from './showFailure'

/** Has the code of this transaction sent once more. The login isn't finished, so the request names no user. */
export async function resendCode(transactionId: string, url: string, method: string) {
  if (!url) return showFailure('error.message.serverError2')
  const request = { data: { transactionId } }
  const answer = await callAPI({ url, method, request, replaceLoggedInUser: true, changes: false })
  if (validateResponse(answer)) void showAlert({ dialogType: DialogTypes.Success, description: text('otp.successMsg') })
}
