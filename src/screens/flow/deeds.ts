import { getScreenAndParams } from '@/core/records/configured'
import { statusOf } from '@/banking/flow/ending'
import { RESULT_SCREEN } from '@/banking/payment/redirection'
import { MISCONFIGURED } from '@/banking/flow/runRules'
import type { Ending } from '@/banking/flow/runRules'
import type { RuleAction } from '@/banking/flow/rules'
import { configurationError } from '@/forms/open/pressButton'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { goBack, goHome, isFirstScreen, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { LooseParams } from '@/navigation/routes'
import { leaveSession, tellVerdict } from '@/navigation/session'
import { codeText, judge } from '@/network/judge'

/** Where nothing stands below, such as while an account is activated, the way out leads to the login page. */
export const leave = () => (isFirstScreen() ? void leaveSession() : goBack())
export const leaveForHome = () => (isFirstScreen() ? void leaveSession() : goHome())

export function openScreen(route: string, params?: LooseParams) {
  const { screenName } = getScreenAndParams(route)
  if (screenName === 'DashboardScreen') leaveForHome()
  else if (screenName === 'LoginScreen') void leaveSession()
  else if (screenName) openRoute(route, params)
}

export const tellMisconfigured = () =>
  void showAlert({ dialogType: DialogTypes.Failure, description: configurationError() })

/** Whoever tries again may pay twice. */
export const tellDoubt = () => showAlert({ description: text('common.noAnswerYet') }, 'waits')

/** The bank's words for this action, else what its answer says. */
function say({ showMessage: { message, isFromResponse } = {} }: RuleAction, { answer }: Ending) {
  const { accepted, ...verdict } = judge(answer)
  if (message !== undefined && !isFromResponse) {
    const dialogType = accepted || !answer ? DialogTypes.Info : DialogTypes.Failure
    void showAlert({ dialogType, description: message }, 'waits')
  } else if (accepted) {
    const description = codeText(answer?.errCode) ?? answer?.message
    void showAlert({ dialogType: DialogTypes.Success, description }, 'waits')
  } else tellVerdict({ accepted, ...verdict })
}

function redirect({ redirection }: RuleAction, ending: Ending, savedData: SavedData) {
  if (redirection?.redirectScreen === undefined) return
  const { answer, rule } = ending
  if (rule?.preCheck?.url?.includes('deregisterdevice')) return void leaveSession(true)
  const params = { savedData: { ...savedData, apiResponse: answer }, previousRoute: 'ServiceScreenV2' }
  const { screenName, paramsObj } = getScreenAndParams(redirection.redirectScreen)
  const status = statusOf(ending)
  if (screenName !== RESULT_SCREEN || !status) return openScreen(redirection.redirectScreen, params)
  // The bank may lead to the same page however it went. What isn't known to be done has no words of success there.
  const { message, image, ...others } = paramsObj
  openScreen(screenName, { ...others, ...params, ...(status !== 'pending' && { message, image }), status })
}

async function ask({ validateDialog = {} }: RuleAction, { answer }: Ending) {
  const { page_id, message, buttonConfiguration: buttons = {} } = validateDialog
  const { enabled, title, disabled, isCancelButton, onSubmitAction } = buttons
  if (!enabled) return tellMisconfigured()
  const question = {
    description: message ?? codeText(answer?.errCode),
    positiveText: title,
    // A dialog whose only button does nothing could never be closed.
    positiveDisabled: disabled && isCancelButton,
    negativeText: isCancelButton ? text('common.cancel') : undefined,
  }
  // It may be all that the user hears of a payment.
  const pressed = await showAlert(question, 'waits')
  if (pressed === 'negative') leaveForHome()
  else if (pressed && onSubmitAction?.enabled) openScreen(onSubmitAction.redirectScreen ?? '', { page_id })
}

type Deed = (action: RuleAction, ending: Ending, savedData: SavedData) => void | Promise<void>

/** What an action does beside leading to another step, by its type. */
export const deeds: Readonly<Record<string, Deed>> = {
  '2': say,
  '3': redirect,
  '6': ask,
  // Only a chain of rules knows what these name.
  '4': tellMisconfigured,
  '5': tellMisconfigured,
  [MISCONFIGURED]: tellMisconfigured,
}
