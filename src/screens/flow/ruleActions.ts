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
import { leaveSession, tellVerdict } from '@/navigation/session'
import { codeText, isRefused, judge } from '@/network/judge'
import { alertFirstTry } from '@/widgets/steps/outcomeAlerts'

/** Where nothing stands below, such as while an account is activated, the way out leads to the login page. */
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

/** Whoever tries again may pay twice. */
export const alertFlowInDoubt = ({ answer, isRetry }: RuleResult) =>
  isRetry && answer && isRefused(answer)
    ? alertFirstTry(answer)
    : showAlert({ description: text('common.noAnswerYet') }, 'waits')

/** The bank's words for this action, else what its answer says. */
function say({ showMessage: { message, isFromResponse } = {} }: RuleAction, ending: RuleResult) {
  const { answer, payment } = ending
  const verdict = judge(answer)
  // What was asked after a refused payment may have been accepted.
  const isDone = flowStatusOf(ending) === 'success'
  if (message !== undefined && !isFromResponse) {
    const dialogType = isDone || !answer ? DialogTypes.Info : DialogTypes.Failure
    void showAlert({ dialogType, description: message }, 'waits')
  } else if (verdict.accepted && isDone) {
    const description = codeText(answer?.errCode) ?? answer?.message
    void showAlert({ dialogType: DialogTypes.Success, description }, 'waits')
  } else tellVerdict(verdict.accepted ? judge(payment) : verdict)
}

/** Opens what the bank's rules name. Its result page can't say how a payment went, nor that a lost answer was a success. */
function leadTo(route: string, ending: RuleResult, params: LooseParams) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const status = flowStatusOf(ending)
  if (screenName !== RESULT_SCREEN || !status) return openScreen(route, params)
  const { status: given = status, message, image, ...others } = paramsObj
  const isOpen = status === 'pending'
  const words = isOpen ? {} : { message, image }
  openScreen(screenName, { ...params, ...others, ...words, status: isOpen || ending.payment ? status : given })
}

function redirect({ redirection }: RuleAction, ending: RuleResult, savedData: SavedData) {
  if (redirection?.redirectScreen === undefined) return
  const { answer, rule } = ending
  if (rule?.preCheck?.url?.includes('deregisterdevice')) return void leaveSession(true)
  const params = { savedData: { ...savedData, apiResponse: answer }, previousRoute: 'ServiceScreenV2' }
  leadTo(redirection.redirectScreen, ending, params)
}

async function ask({ validateDialog = {} }: RuleAction, ending: RuleResult) {
  const { page_id, message, buttonConfiguration: buttons = {} } = validateDialog
  const { enabled, title, disabled, isCancelButton, onSubmitAction } = buttons
  if (!enabled) return alertMisconfigured()
  const question = {
    description: message ?? codeText(ending.answer?.errCode),
    positiveText: title,
    // A dialog whose only button does nothing could never be closed.
    positiveDisabled: disabled && isCancelButton,
    negativeText: isCancelButton ? text('common.cancel') : undefined,
  }
  // It may be all that the user hears of a payment.
  const pressed = await showAlert(question, 'waits')
  if (pressed === 'negative') leaveForHome()
  else if (pressed && onSubmitAction?.enabled) leadTo(onSubmitAction.redirectScreen ?? '', ending, { page_id })
}

type Deed = (action: RuleAction, ending: RuleResult, savedData: SavedData) => void | Promise<void>

/** What an action does beside leading to another step, by its type. */
export const ruleActions: Readonly<Record<string, Deed>> = {
  '2': say,
  '3': redirect,
  '6': ask,
  // Only a chain of rules knows what these name.
  '4': alertMisconfigured,
  '5': alertMisconfigured,
  [MISCONFIGURED]: alertMisconfigured,
}
