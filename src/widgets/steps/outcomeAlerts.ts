import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isPending, isSuccess } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

/** Resolves to the pressed button. Without a description, the dialog has only its title. */
export const alertSuccess = (description: string, canStay = false) =>
  showAlert(
    { dialogType: DialogTypes.Success, description, ...(canStay && { negativeText: text('common.cancel') }) },
    'waits',
  )

/** Explains why the user can't continue with these values, although the request succeeded. */
export const alertStopped = (message: TranslationKey) =>
  showAlert({ dialogType: DialogTypes.Info, image: 'ic_dialog_warning', description: text(message) }, 'waits')

/** Says that the change may have been made, since the bank may already expect the new password or PIN. */
export const alertInDoubt = () =>
  showAlert({ dialogType: DialogTypes.Info, description: text('common.changeInDoubt') }, 'waits')

/** For a second try that the bank refuses, after the first one got no answer: most likely the first one worked. */
export function alertFirstTry(answer: ApiResponse) {
  const description = text('common.firstTryInDoubt', { reason: judge(answer).alert?.message ?? '' })
  return showAlert({ dialogType: DialogTypes.Info, description }, 'waits')
}

/** An OTP is valid only once, and the bank may have accepted this one. */
export const alertUsedCode = () =>
  void showAlert({ dialogType: DialogTypes.Info, description: text('otp.mayBeUsed') }, 'waits')

/** For a change whose screen has closed before the answer. It doesn't mention the end of the login a second time. */
export function alertLateAnswer(answer: ApiResponse, done: string) {
  const { endsLogin, alert } = judge(answer)
  if (isPending(answer)) void alertInDoubt()
  else if (isSuccess(answer)) void alertSuccess(done)
  else if (alert && !endsLogin) {
    void showAlert({ dialogType: DialogTypes.Failure, description: alert.message }, 'waits')
  }
}
