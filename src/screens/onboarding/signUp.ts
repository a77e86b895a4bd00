import { newAccount } from '@/banking/kyc/newAccount'
import { allValuesOf, transactionIdOf } from '@/banking/steps/rules'
import type { Passed, Step } from '@/banking/steps/rules'
import { Configuration } from '@/core/constants'
import { readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { asksForSecret } from '@/forms/page/asksForSecret'
import type { FormRequest, PageConfiguration, PageSubmitConfiguration } from '@/forms/page/types'
import { prefixedValue } from '@/forms/request/buildRequest'
import { chosenLabel } from '@/forms/request/readFields'
import { callAPI } from '@/network/callAPI'
import { getAuthorizationToken } from '@/platform/app/build'
import { customerList } from '@/widgets/steps/openOutcomeScreen'
import type { StepRow } from '@/widgets/steps/stepRow'
import { leaveSignUp, routeAfter } from './leaveSignUp'

/** The first step opens an account for a phone number. The last one proves with an OTP that the number is the user's. */
function withProof(step: Step): FormRequest {
  const { request, before, isLast, needed } = step
  const [number] = before
  if (!number) return newAccount(needed, readText(request.mpin) ?? '')
  if (!isLast) return { ...request, transactionId: transactionIdOf(number) }
  return { ...request, oldtransactionPin: allValuesOf(step).otp ?? '', userIdentifier: number.request.mpin ?? '' }
}

/** Loads the bank's template for a new account. */
const fetchTemplate = (page: PageConfiguration) =>
  callAPI({ url: readText(readOwn(page, 'fetch_url')), accessToken: getAuthorizationToken() })

const toAccount = (
  { page_submit_on_mobile_success_url: route }: PageSubmitConfiguration,
  { accessToken, sent: [number] }: Passed,
) =>
  ({
    to: 'leave',
    route: routeAfter(route),
    params: { accessToken, userIdentifier: number?.request.mpin },
  }) as const

/** The user becomes a customer with a phone number, an OTP and a PIN. */
export const signUp = {
  page: Configuration.SignUp,
  requests: 'SIGNUP',
  needsAppToken: 'shared',
  opensAtOnce: true,
  // A first page that sends nothing opens no account.
  needs: (page, position) =>
    position === 0 && page.page_submit_configuration.page_submit_url ? () => fetchTemplate(page) : undefined,
  sends: withProof,
  ends(submitted, hasDialog, passed) {
    const next = toAccount(submitted, passed)
    return hasDialog ? next : { to: 'result', route: next.route }
  },
  done: 'signUp.successMessage',
  doneSoFar: 'otp.successMsg',
  seenAt: customerList,
  options: () => ({ isSubmitApiCall: true }),
  leave: leaveSignUp,
} satisfies StepRow

/**
 * The values of a step with those of its hidden fields, such as a default that belongs to another choice. Secrets are left
 * out, and a visible field counts before a hidden one of its name. `operatorValue` is the label of the last chosen item.
 */
function withHiddenValues({ request, fields = [] }: Step): FormRequest {
  const visible = fields.filter(({ isVisible }) => isVisible)
  const hidden = fields.filter(
    (field) =>
      !field.isVisible &&
      field.options.name !== undefined &&
      !asksForSecret(field) &&
      !isEmpty(field.options.updatedValue) &&
      !visible.some(({ options }) => options.name === field.options.name),
  )
  const operator = visible.findLast(({ input_type, options }) => input_type === 'select' && chosenLabel(options))
  return {
    ...Object.fromEntries(hidden.map((field) => [field.options.name, prefixedValue(field)])),
    ...request,
    ...(operator && { operatorValue: chosenLabel(operator.options) }),
  }
}

/** A sign-up with fewer steps. The last page has the OTP, and also sends hidden values and the label of a chosen item. */
export const signUpAtOnce: StepRow = {
  ...signUp,
  sends: (step) => withProof({ ...step, request: withHiddenValues(step) }),
  ends: (submitted, _hasDialog, passed) => toAccount(submitted, passed),
  options: () => ({ ...signUp.options(), renewsCaptcha: true }),
}
