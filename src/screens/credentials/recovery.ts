import { transactionIdOf } from '@/banking/steps/rules'
import type { Step } from '@/banking/steps/rules'
import { Configuration } from '@/core/constants'
import { readId, readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import type { FormOptions } from '@/forms/open/host'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import type { PageConfiguration } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { callAPI } from '@/network/callAPI'
import { AppCache } from '@/store/preferences'
import type { StepRow } from '@/widgets/steps/stepRow'
import { toLogin } from './endings'

/** Adds the recovery's id. After the OTP step, also adds the `uniqueNumber` that proves that the OTP was correct. */
function withProof({ request, before }: Step) {
  const [number, otp, newSecret] = before
  // The first step has no proof yet. After the new password or PIN, none is needed.
  if (!number || newSecret) return request
  const withId = { ...request, transactionId: transactionIdOf(number) }
  if (!otp) return withId
  const uniqueNumber = readId(readOwn(otp.data, 'uniqueNumber')) ?? ''
  return { ...withId, userIdentifier: number.request.userIdentifier ?? '', uniqueNumber }
}

/** Fills the number into the fields that identify the user. */
const prefillNumber = (page: PageConfiguration, number: unknown): PageConfiguration => ({
  ...page,
  page_field_configuration: mapFields(page.page_field_configuration, ({ input_type, options }) =>
    options.name === 'userIdentifier' ? assignValue(input_type, options, number) : {},
  ),
})

/** From the second step on, the page's links and lists send the number of the first step. */
function optionsForNumber([number]: Step['before']): FormOptions {
  const userIdentifier = readText(number?.request.userIdentifier)
  return userIdentifier ? { callAPI: (call) => callAPI({ ...call, userIdentifier }), sendsCodesByLink: true } : {}
}

const recovery = {
  needsAppToken: true,
  // Fills in the number of the last user. On a friend's phone the user types another one, and later steps use that.
  fill: (page) => prefillNumber(page, AppCache.get('LOGINUSERNAME')),
  fillLater: (page, [number]) =>
    number?.request.userIdentifier === undefined ? page : prefillNumber(page, number.request.userIdentifier),
  sends: withProof,
  ends: toLogin,
  newSecret: () => undefined,
  options: ({ sent }) => ({ isSubmitApiCall: true, ...optionsForNumber(sent) }),
} satisfies Partial<StepRow>

export const forgotPassword: StepRow = {
  ...recovery,
  page: Configuration.ForgotPassword,
  requests: 'FORGOTPASSWORD',
  done: 'changePassword.successMsg',
}

export const forgotPIN: StepRow = {
  ...recovery,
  page: Configuration.ForgotPin,
  requests: 'FORGOTPIN',
  done: 'changePin.successMsg',
  options: (actions) => ({
    ...recovery.options(actions),
    // Only while the user is logged in. A logout deletes the account, since somebody else may use the phone next.
    savedData: { UserAccount: getValueUsingKey('data.UserAccount', userAccount()) },
  }),
}
