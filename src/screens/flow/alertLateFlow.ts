import type { FlowLayout } from '@/banking/flow/layout'
import { doubtOf } from '@/banking/flow/flowStatus'
import type { RuleResult } from '@/banking/flow/runRules'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { judge } from '@/network/judge'
import { alertFlowInDoubt } from './ruleActions'

/** Tells how a service went whose screen has gone meanwhile, such as by the end of the session. */
export function alertLateFlow(ending: RuleResult, { page_title: serviceName }: FlowLayout, isOver: boolean) {
  const { action, answer, payment = answer } = ending
  if (!payment) return
  const { accepted, endsLogin, alert } = judge(payment)
  // More was to be sent after an answer that leads nowhere. Whether money has moved before, the app can't tell.
  if (doubtOf(ending) || (accepted && !action)) return void alertFlowInDoubt(ending)
  // That a step was accepted is worth telling only if it was the last one.
  const success = isOver ? text(paymentStates.success.result.title, { serviceName }) : undefined
  const [dialogType, description] = accepted
    ? [DialogTypes.Success, action?.validateDialog?.message ?? action?.showMessage?.message ?? success]
    : [DialogTypes[alert?.type ?? 'Failure'], endsLogin ? undefined : alert?.message]
  if (description) void showAlert({ dialogType, description }, 'waits')
}
