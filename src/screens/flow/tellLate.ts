import { getScreenAndParams } from '@/core/records/configured'
import type { FlowLayout } from '@/banking/flow/layout'
import { doubtOf } from '@/banking/flow/ending'
import type { Ending } from '@/banking/flow/runRules'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { judge } from '@/network/judge'
import { tellDoubt } from './deeds'

/** That a step was accepted is worth telling only if it was the last one. */
function successOf({ action = {} }: Ending, { steps, page_title: serviceName }: FlowLayout) {
  const { type, actionStep, redirection, showMessage, validateDialog } = action
  const isOver =
    type === '1'
      ? steps[Number(actionStep) - 1]?.isReceipt
      : getScreenAndParams(redirection?.redirectScreen).screenName === 'SuccessFailureScreen'
  return isOver
    ? text(paymentStates.success.result.title, { serviceName })
    : (validateDialog?.message ?? showMessage?.message)
}

/** Tells how a service went whose screen has gone meanwhile, such as by the end of the session. */
export function tellLate(ending: Ending, layout: FlowLayout) {
  const { answer, payment = answer } = ending
  if (!payment) return
  const { accepted, endsLogin, alert } = judge(payment)
  // More was to be sent after an answer that leads nowhere. Whether money has moved before, the app can't tell.
  if (doubtOf(ending) || (accepted && !ending.action)) return void tellDoubt()
  const [dialogType, description] = accepted
    ? [DialogTypes.Success, successOf(ending, layout)]
    : [DialogTypes[alert?.type ?? 'Failure'], endsLogin ? undefined : alert?.message]
  if (description) void showAlert({ dialogType, description }, 'waits')
}
