import type { FlowLayout } from '@/banking/flow/layout'
import { doubtOf } from '@/banking/flow/flowStatus'
import type { RuleResult } from '@/banking/flow/runRules'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { judge } from '@/network/judge'
import { alertFlowInDoubt } from './ruleActions'

/** Shows the result of a service whose screen has closed before the answer, such as after a logout. */
export function alertLateFlow(result: RuleResult, { page_title: serviceName }: FlowLayout, isOver: boolean) {
  const { action, answer, payment = answer } = result
  if (!payment) return
  const { accepted, endsLogin, alert } = judge(payment)
  // Without an action, the service stopped between two calls. Money may have moved by the first one.
  if (doubtOf(result) || (accepted && !action)) return void alertFlowInDoubt(result)
  // An accepted step is a success for the user only if it has completed the order.
  const success = isOver ? text(paymentStates.success.result.title, { serviceName }) : undefined
  const [dialogType, description] = accepted
    ? [DialogTypes.Success, action?.validateDialog?.message ?? action?.showMessage?.message ?? success]
    : [DialogTypes[alert?.type ?? 'Failure'], endsLogin ? undefined : alert?.message]
  if (description) void showAlert({ dialogType, description }, 'waits')
}
