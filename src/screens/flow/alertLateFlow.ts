import type { FlowLayout } from '@/banking/flow/layout'
import { ActionKinds } from '@/banking/flow/rules'
import type { RuleResult } from '@/banking/flow/runRules'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isLost } from '@/network/answer'
import { judge } from '@/network/judge'
import { alertMessage, alertNoAnswer, isUnclear } from './ruleActions'

/** Shows the result of a service whose screen has closed before the answer, such as after a logout. */
export function alertLateFlow(result: RuleResult, { page_title: serviceName, steps }: FlowLayout) {
  const { action, answer } = result
  if (!answer) return
  const { accepted, endsLogin, alert } = judge(answer)
  // Without an action, the service stopped between two calls. Money may have moved by the first one.
  if (isLost(answer) || (accepted && !action)) return void alertNoAnswer()
  if (isUnclear(result)) return alertMessage({}, result)
  // A step after which others call the bank isn't a success for the user yet.
  const next = steps.slice(Number(action?.actionStep) - 1)
  const isEnd = action?.type !== ActionKinds.goToStep || next[0]?.isReceipt || !next.some((step) => step.hasCalls)
  const success = isEnd ? text(paymentStates.success.result.title, { serviceName }) : undefined
  const [dialogType, description] = accepted
    ? [DialogTypes.Success, action?.validateDialog?.message ?? action?.showMessage?.message ?? success]
    : [DialogTypes[alert?.type ?? 'Failure'], endsLogin ? undefined : alert?.message]
  if (description) void showAlert({ dialogType, description }, 'waits')
}
