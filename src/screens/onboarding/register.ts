import { transactionIdOf } from '@/banking/steps/rules'
import type { End, Passed, Sent } from '@/banking/steps/rules'
import { Configuration } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import { getValueUsingKey } from '@/core/values/paths'
import { merge, readOwn } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { bindField } from '@/forms/page/bindFields'
import { mapFields } from '@/forms/page/mapFields'
import type { PageConfiguration, PageSubmitConfiguration } from '@/forms/page/types'
import { getTitle } from '@/localisation/localised'
import { goBack } from '@/navigation/navigator'
import type { RouteParams } from '@/navigation/routes'
import { getState } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { customerList } from '@/widgets/steps/openOutcomeScreen'
import type { StepRow } from '@/widgets/steps/stepRow'
import { lastAnswered } from './answers'
import { leaveSignUp, routeAfter } from './leaveSignUp'

type Params = RouteParams['SignUpScreenV2']

/** The value of a path in the logged-in user's account. It is used if the path leads to no other value. */
function ofUser(path: string) {
  if (!isInside()) return undefined
  if (path === 'userIdentifier') return AppCache.get('LOGINUSERNAME')
  const account = getState().LoginConfigurationReducer.getUserAccountData
  return path.includes('UserAccount') ? getValueUsingKey(path, account?.data) : undefined
}

/** The user types these in one step, and a later step sends them. */
const secrets: readonly unknown[] = ['transactionPin', 'oldtransactionPin']

function fill(page: PageConfiguration, before: readonly Sent[], { responseBindFromObject = {} }: Params) {
  const requests = Object.fromEntries(before.map(({ request }, position) => [position, request]))
  return {
    ...page,
    page_field_configuration: mapFields(page.page_field_configuration, (field) =>
      bindField(field, secrets.includes(field.options.name) ? requests : responseBindFromObject, ofUser),
    ),
  }
}

/** Opens the next screen with the values of all steps. */
function openNext(route: string, { sent }: Passed, { responseBindFromObject }: Params, firstForm: string): End {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const requests = sent.map(({ request }) => request)
  const mobile = requests.map(({ userIdentifier }) => readText(userIdentifier)).findLast(Boolean)
  const requestObj = screenName === 'SignUpScreenV2' ? [] : merge(...requests)
  const own = { ...(mobile && { mobile }), requestObj, previousRoute: 'SignUpScreenV2', firstForm }
  return { to: 'open', route: screenName, params: { ...paramsObj, ...responseBindFromObject, ...own } }
}

/** The id of the last OTP, from the last answered step, or from the answer with which this screen was opened. */
const otpIdOf = (sent: readonly Sent[], { responseBindFromObject }: Params) =>
  transactionIdOf(lastAnswered(sent) ?? { request: {}, data: readOwn(responseBindFromObject, 'data') })

const routeOf = ({ page_submit_on_mobile_success_url: route = '' }: PageSubmitConfiguration) => route

/**
 * Sends the steps one by one, until one of them opens another screen or completes the registration. `key` is that of this
 * screen's route.
 */
export function register(params: Params, key: string): StepRow {
  const { page_id, client_credentials = 'true', makerCheckerEnable, buttonLabel, firstForm = key } = params
  const isOfApp = client_credentials === 'true'
  const level = getTitle(buttonLabel)
  return {
    page: page_id || Configuration.SignUpStep1,
    requests: 'SIGNUP',
    ...(isOfApp && { needsAppToken: 'shared' }),
    fill: (page) => ({ ...page, page_submit_configuration: { ...page.page_submit_configuration, isDialog: false } }),
    fillLater: (page, before) => fill(page, before, params),
    forgets: true,
    handsOn: true,
    sends({ request, before }) {
      const transactionId = transactionIdOf(lastAnswered(before))
      return transactionId ? { ...request, transactionId } : request
    },
    isEnd: (submitted) => !!submitted.page_submit_url && !!routeOf(submitted),
    ends(submitted, _hasDialog, passed) {
      const { screenName } = getScreenAndParams(routeOf(submitted))
      const isSent = lastAnswered(passed.sent) === passed.sent.at(-1)
      if (!isSent && !screenName) return { to: 'stay' }
      if (screenName.includes('LoginScreen')) {
        const route = routeAfter(screenName)
        return isSent ? { to: 'result', route, says: 'signUp.successMessage' } : { to: 'leave', route }
      }
      if (screenName && !screenName.includes('SuccessFailureScreen')) {
        return openNext(routeOf(submitted), passed, params, firstForm)
      }
      return {
        to: 'registered',
        says: makerCheckerEnable ? 'kyc.onBoardMakerCheckerMessage' : 'kyc.onBoardSuccessMessage',
        ...(level && { next: { level, firstForm } }),
      }
    },
    done: 'signUp.successMessage',
    seenAt: customerList,
    options: ({ sent, resend }) => ({
      isSubmitApiCall: true,
      onPressResend: (url, method) => resend({ url, method }, otpIdOf(sent, params)),
    }),
    leave: isOfApp ? leaveSignUp : goBack,
  }
}
