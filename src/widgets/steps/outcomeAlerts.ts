import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isPending, isSuccess } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

/** Gives the pressed button. With an empty text the dialog has its title alone. */
export const alertSuccess = (description: string) =>
  showAlert({ dialogType: DialogTypes.Success, description }, 'waits')

/** Why the user gets no further with what they gave, although nothing has failed. */
export const alertStopped = (message: TranslationKey) =>
  showAlert({ dialogType: DialogTypes.Info, image: 'ic_dialog_warning', description: text(message) }, 'waits')

/** The user must not take a lost answer for a refusal: perhaps it is the new secret that holds. */
export const alertInDoubt = () =>
  showAlert({ dialogType: DialogTypes.Info, description: text('common.changeInDoubt') }, 'waits')

/** The bank refuses what was sent once before without an answer: most likely because it has done it. */
export function alertFirstTry(answer: ApiResponse) {
  const description = text('common.firstTryInDoubt', { reason: judge(answer).alert?.message ?? '' })
  return showAlert({ dialogType: DialogTypes.Info, description }, 'waits')
}

/** A code counts once, and the bank may have taken this one. */
export const alertUsedCode = () =>
  void showAlert({ dialogType: DialogTypes.Info, description: text('otp.mayBeUsed') }, 'waits')

/** For a change whose screen has gone meanwhile, such as by the end of the session: that needn't be told again. */
export function alertLateAnswer(answer: ApiResponse, done: string) {
  const { endsLogin, alert } = judge(answer)
  if (isPending(answer)) void alertInDoubt()
  else if (isSuccess(answer)) void alertSuccess(done)
  else if (alert && !endsLogin) {
    void showAlert({ dialogType: DialogTypes.Failure, description: alert.message }, 'waits')
  }
}
