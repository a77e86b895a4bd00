import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isPending, isSuccess } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

/** Gives the pressed button. With an empty text the dialog has its title alone. */
export const tellSuccess = (description: string) => showAlert({ dialogType: DialogTypes.Success, description }, 'waits')

/** Why the user gets no further with what they gave, although nothing has failed. */
export const tellStop = (message: TranslationKey) =>
  showAlert({ dialogType: DialogTypes.Info, image: 'ic_dialog_warning', description: text(message) }, 'waits')

/** The user must not take a lost answer for a refusal: perhaps it is the new secret that holds. */
export const tellDoubt = () =>
  showAlert({ dialogType: DialogTypes.Info, description: text('common.changeInDoubt') }, 'waits')

/** The bank refuses what was sent once before without an answer: most likely because it has done it. */
export function tellFirstTry(answer: ApiResponse) {
  const description = text('common.firstTryInDoubt', { reason: judge(answer).alert?.message ?? '' })
  return showAlert({ dialogType: DialogTypes.Info, description }, 'waits')
}

/** A code counts once, and the bank may have taken this one. */
export const tellUsedCode = () =>
  void showAlert({ dialogType: DialogTypes.Info, description: text('otp.mayBeUsed') }, 'waits')

/** For a change whose screen has gone meanwhile, such as by the end of the session: that needn't be told again. */
export function tellLate(answer: ApiResponse, done: string) {
  const { endsLogin, alert } = judge(answer)
  if (isPending(answer)) void tellDoubt()
  else if (isSuccess(answer)) void tellSuccess(done)
  else if (alert && !endsLogin) {
    void showAlert({ dialogType: DialogTypes.Failure, description: alert.message }, 'waits')
  }
}
