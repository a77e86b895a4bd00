import { getScreenAndParams } from '@/core/records/configured'
import { flowStatusOf } from '@/banking/flow/flowStatus'
import { RESULT_SCREEN } from '@/banking/payment/redirection'
import { MISCONFIGURED } from '@/banking/flow/runRules'
import type { RuleResult } from '@/banking/flow/runRules'
import type { RuleAction } from '@/banking/flow/rules'
import { configurationError } from '@/forms/open/pressButton'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { goBack, goHome, isFirstScreen, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { LooseParams } from '@/navigation/routes'
import { leaveSession, showVerdict } from '@/navigation/session'
import { codeText, isRefused, judge } from '@/network/judge'
import { alertFirstTry } from '@/widgets/steps/outcomeAlerts'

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

/** Tells the user to check first, since they might pay twice by trying again. */
export const alertFlowInDoubt = ({ answer, isRetry }: RuleResult) =>
  isRetry && answer && isRefused(answer)
    ? alertFirstTry(answer)
    : showAlert({ description: text('common.noAnswerYet') }, 'waits')

/** Shows the message that the bank has configured for this action, or else the message of its answer. */
function alertMessage({ showMessage: { message, isFromResponse } = {} }: RuleAction, result: RuleResult) {
  const { answer, payment } = result
  const verdict = judge(answer)
  // The bank may have accepted a call after it has refused the payment.
  const isDone = flowStatusOf(result) === 'success'
  if (message !== undefined && !isFromResponse) {
    const dialogType = isDone || !answer ? DialogTypes.Info : DialogTypes.Failure
    void showAlert({ dialogType, description: message }, 'waits')
  } else if (verdict.accepted && isDone) {
    const description = codeText(answer?.errCode) ?? answer?.message
    void showAlert({ dialogType: DialogTypes.Success, description }, 'waits')
  } else showVerdict(verdict.accepted ? judge(payment) : verdict)
}

/** Opens a configured route. On the result page, the real status replaces a configured one after a payment or if in doubt. */
function openConfigured(route: string, result: RuleResult, params: LooseParams) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const status = flowStatusOf(result)
  if (screenName !== RESULT_SCREEN || !status) return openScreen(route, params)
  const { status: given = status, message, image, ...others } = paramsObj
  const isPending = status === 'pending'
  const looks = isPending ? {} : { message, image }
  openScreen(screenName, { ...params, ...others, ...looks, status: isPending || result.payment ? status : given })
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
