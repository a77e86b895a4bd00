import { getScreenAndParams } from '@/core/records/configured'
import { paymentStatusOf } from '@/core/money/statuses'
import { RESULT_SCREEN } from '@/banking/payment/redirection'
import { MISCONFIGURED } from '@/banking/flow/runRules'
import type { RuleResult } from '@/banking/flow/runRules'
import type { FlowStep } from '@/banking/flow/layout'
import { ActionKinds } from '@/banking/flow/rules'
import type { ActionKind, RuleAction } from '@/banking/flow/rules'
import { configurationError } from '@/forms/open/pressButton'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { goBack, goHome, isFirstScreen, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { LooseParams } from '@/navigation/routes'
import { leaveSession, showVerdict } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { codeText, judge, paymentError, reasonText } from '@/network/judge'
import { isInside } from '@/store/session'

/** If no screen lies below, such as during an activation, the login page opens instead. */
export const leaveFlow = () => (isFirstScreen() ? void leaveSession() : goBack())

export function openScreen(route: string, params?: LooseParams) {
  const { screenName } = getScreenAndParams(route)
  if (screenName === 'DashboardScreen') goHome()
  else if (screenName === 'LoginScreen') void leaveSession()
  else if (screenName) openRoute(route, params)
}

export const alertMisconfigured = () =>
  void showAlert({ dialogType: DialogTypes.Failure, description: configurationError() })

/** The lost call may have paid, or only looked something up. Before the login, such as in a sign-up, nobody pays. */
export const alertNoAnswer = () =>
  showAlert({ description: text(isInside() ? 'common.noAnswer' : 'common.noAnswerYet') }, 'waits')

/** A pending payment may still succeed. Before a refusal, an earlier call may have paid. */
export function isUnclear({ answer, mayHavePaid }: RuleResult) {
  const status = answer && paymentStatusOf(answer)
  return status === 'pending' || (status === 'failed' && mayHavePaid === true)
}

/**
 * Whether the user needs a warning beside what the action has opened. Messages and dialogs contain the warning already, and a
 * result page says itself that a payment is pending.
 */
export const needsWarning = (result: RuleResult, goesOn = false) =>
  isUnclear(result) &&
  !isPending(result.answer) &&
  result.action !== undefined &&
  result.action.type !== ActionKinds.showMessage &&
  result.action.type !== ActionKinds.showDialog &&
  !(result.action.type === ActionKinds.goToStep && goesOn)

/**
 * Whether an alert has to give the bank's reason: a step that the user knows says nothing, and a status only says that the bank
 * has refused. The call that opens a service has no rule. If it is refused, the first step opens without an alert.
 */
export function needsReason({ action, answer, rule }: RuleResult, shown?: FlowStep, isKnown = false) {
  if (action?.type !== ActionKinds.goToStep || answer === undefined) return false
  const status = paymentStatusOf(answer)
  return (isKnown && rule !== undefined && status !== 'success') || (shown?.showsStatus === true && status === 'failed')
}

/** Adds a warning to the message of an unclear result. Without it, the user might pay twice. */
const withWarning = (message: string | undefined, result: RuleResult) =>
  [message, result.mayHavePaid && isUnclear(result) ? text('receipt.checkPassbook') : undefined]
    .filter(Boolean)
    .join('\n\n')

/** Shows the message that the bank has configured for this action, or else the message of its answer. */
export function alertMessage({ showMessage: { message, isFromResponse } = {} }: RuleAction, result: RuleResult) {
  const { answer } = result
  const configured = isFromResponse ? undefined : message
  const verdict = judge(answer)
  if (configured === undefined && !verdict.accepted && !isUnclear(result)) return showVerdict(verdict)
  const isRefused = answer !== undefined && paymentStatusOf(answer) === 'failed'
  const fromBank = isRefused ? verdict.alert?.message : (reasonText(answer?.errCode) ?? answer?.message)
  const success = verdict.accepted ? text('common.successful') : undefined
  const dialogType = DialogTypes[isRefused ? 'Failure' : success && configured === undefined ? 'Success' : 'Info']
  const description = withWarning(configured ?? fromBank ?? success, result) || text('common.noAnswerYet')
  void showAlert({ dialogType, description }, 'waits')
}

/** Opens a configured route. A result page shows the answer's status, unless the bank has configured another one. */
function openConfigured(route: string, { answer }: RuleResult, params: LooseParams) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  if (screenName !== RESULT_SCREEN || !answer) return openScreen(route, params)
  const status = paymentStatusOf(answer)
  openScreen(screenName, {
    ...params,
    status,
    reason: status === 'failed' ? paymentError(answer) : undefined,
    ...paramsObj,
  })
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
    description: withWarning(message ?? codeText(result.answer?.errCode), result),
    positiveText: title,
    // If the only button were disabled, the user couldn't close the dialog.
    positiveDisabled: disabled && isCancelButton,
    negativeText: isCancelButton ? text('common.cancel') : undefined,
  }
  // The dialog may be the only result of a payment that the user sees, so it waits for other alerts to close.
  const pressed = await showAlert(question, 'waits')
  if (pressed === 'negative') goHome()
  else if (pressed && onSubmitAction?.enabled) openConfigured(onSubmitAction.redirectScreen ?? '', result, { page_id })
}

type RunAction = (action: RuleAction, result: RuleResult, savedData: SavedData) => void | Promise<void>

/** The actions that don't lead to another step. Each kind needs a function, or it doesn't compile. */
export const ruleActions: Readonly<Record<string, RunAction>> = {
  [ActionKinds.showMessage]: alertMessage,
  [ActionKinds.openScreen]: redirect,
  [ActionKinds.showDialog]: showDialog,
  // These name another rule or condition, which exists only while the rules run.
  [ActionKinds.runRule]: alertMisconfigured,
  [ActionKinds.testCondition]: alertMisconfigured,
  [MISCONFIGURED]: alertMisconfigured,
} satisfies Record<Exclude<ActionKind, typeof ActionKinds.goToStep> | typeof MISCONFIGURED, RunAction>
