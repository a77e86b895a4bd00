import { getScreenAndParams } from '@/core/records/configured'
import { paymentStatusOf } from '@/core/money/statuses'
import { RESULT_SCREEN } from '@/banking/payment/redirection'
import { MISCONFIGURED } from '@/banking/flow/runRules'
import type { RuleResult } from '@/banking/flow/runRules'
import type { FlowStep } from '@/banking/flow/layout'
import type { RuleAction } from '@/banking/flow/rules'
import { configurationError } from '@/forms/open/pressButton'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { goBack, goHome, isFirstScreen, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { LooseParams } from '@/navigation/routes'
import { leaveSession, showVerdict } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { codeText, judge, reasonText } from '@/network/judge'

/** If no screen lies below, such as during an activation, the login page opens instead. */
export const leaveFlow = () => (isFirstScreen() ? void leaveSession() : goBack())
export const leaveForHome = () => (isFirstScreen() ? void leaveSession() : goHome())

export function openScreen(route: string, params?: LooseParams) {
  const { screenName } = getScreenAndParams(route)
  if (screenName === 'DashboardScreen') leaveForHome()
  else if (screenName === 'LoginScreen') void leaveSession()
  else if (screenName) openRoute(route, params)
}

export const alertMisconfigured = () =>
  void showAlert({ dialogType: DialogTypes.Failure, description: configurationError() })

/** The lost call may have paid, or only looked something up. */
export const alertNoAnswer = () => showAlert({ description: text('common.noAnswer') }, 'waits')

/** A pending payment may still succeed. Before a refusal, an earlier call may have paid. */
export function isUnclear({ answer, mayHavePaid }: RuleResult) {
  const status = answer && paymentStatusOf(answer)
  return status === 'pending' || (status === 'failed' && mayHavePaid === true)
}

/**
 * Whether the app has to warn the user beside the bank's own dialog or page. Messages already contain the warning, a page
 * says itself that a payment is pending, and after a page with a call the order goes on.
 */
export function needsWarning(result: RuleResult, shown: FlowStep | undefined) {
  const type = result.action?.type
  const isPage = type === '3' || (type === '1' && !shown?.hasCalls)
  return isUnclear(result) && (type === '6' || (isPage && !isPending(result.answer)))
}

/** Shows the message that the bank has configured for this action, or else the message of its answer. */
function alertMessage({ showMessage: { message, isFromResponse } = {} }: RuleAction, result: RuleResult) {
  const { answer } = result
  const status = answer && paymentStatusOf(answer)
  const verdict = judge(answer)
  const configured = isFromResponse ? undefined : message
  const isWarned = isUnclear(result)
  if (configured === undefined && !verdict.accepted && !isWarned) return showVerdict(verdict)
  const fromBank = status === 'failed' ? verdict.alert?.message : (reasonText(answer?.errCode) ?? answer?.message)
  const lines = [configured ?? fromBank, isWarned ? text('receipt.checkPassbook') : undefined]
  const isDone = status === 'success' && configured === undefined
  const dialogType = DialogTypes[status === 'failed' ? 'Failure' : isDone ? 'Success' : 'Info']
  void showAlert({ dialogType, description: lines.filter(Boolean).join('\n\n') }, 'waits')
}

/** Opens a configured route. A result page shows the answer's status, unless the bank has configured another one. */
function openConfigured(route: string, { answer }: RuleResult, params: LooseParams) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  if (screenName !== RESULT_SCREEN || !answer) return openScreen(route, params)
  openScreen(screenName, { ...params, status: paymentStatusOf(answer), ...paramsObj })
}

function redirect({ redirection }: RuleAction, result: RuleResult, savedData: SavedData) {
  if (redirection?.redirectScreen === undefined) return
  const { answer, rule } = result
  if (rule?.preCheck?.url?.includes('deregisterdevice')) return void leaveSession(true)
  const params = { savedData: { ...savedData, apiResponse: answer }, previousRoute: 'ServiceScreenV2' }
  openConfigured(redirection.redirectScreen, result, params)
}

async function showDialog({ validateDialog = {} }: RuleAction, result: RuleResult) {
  const { page_id, message, buttonConfiguration: buttons = {} } = validateDialog
  const { enabled, title, disabled, isCancelButton, onSubmitAction } = buttons
  if (!enabled) return alertMisconfigured()
  const question = {
    description: message ?? codeText(result.answer?.errCode),
    positiveText: title,
    // If the only button were disabled, the user couldn't close the dialog.
    positiveDisabled: disabled && isCancelButton,
    negativeText: isCancelButton ? text('common.cancel') : undefined,
  }
  // The dialog may be the only result of a payment that the user sees, so it waits for other alerts to close.
  const pressed = await showAlert(question, 'waits')
  if (pressed === 'negative') leaveForHome()
  else if (pressed && onSubmitAction?.enabled) openConfigured(onSubmitAction.redirectScreen ?? '', result, { page_id })
}

type RunAction = (action: RuleAction, result: RuleResult, savedData: SavedData) => void | Promise<void>

/** The actions that don't lead to another step, by type. */
export const ruleActions: Readonly<Record<string, RunAction>> = {
  '2': alertMessage,
  '3': redirect,
  '6': showDialog,
  // These name another rule or condition, which exists only while the rules run.
  '4': alertMisconfigured,
  '5': alertMisconfigured,
  [MISCONFIGURED]: alertMisconfigured,
}
