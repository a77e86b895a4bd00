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

/** The bank knows the recovery by its id, and lets it end by the number that the right code has brought. */
function withProof({ request, before }: Step) {
  const [number, code] = before
  if (before.length === 0 || before.length > 2) return request
  const known = { ...request, transactionId: transactionIdOf(number) }
  if (!code) return known
  const uniqueNumber = readId(readOwn(code.data, 'uniqueNumber')) ?? ''
  return { ...known, userIdentifier: number?.request.userIdentifier ?? '', uniqueNumber }
}

/** The page with this number wherever it names the user. */
const nameUser = (page: PageConfiguration, number: unknown): PageConfiguration => ({
  ...page,
  page_field_configuration: mapFields(page.page_field_configuration, ({ input_type, options }) =>
    options.name === 'userIdentifier' ? assignValue(input_type, options, number) : {},
  ),
})

/** From the second step on, links and lists of the page are about the number of the first one. */
function aboutNumber([number]: Step['before']): FormOptions {
  const userIdentifier = readText(number?.request.userIdentifier)
  return userIdentifier ? { callAPI: (call) => callAPI({ ...call, userIdentifier }), sendsCodesByLink: true } : {}
}

const recovery = {
  needsAppToken: true,
  // Whoever was there last needn't type their number. It may be a friend's phone: from then on the typed one counts.
  fill: (page) => nameUser(page, AppCache.get('LOGINUSERNAME')),
  fillLater: (page, [number]) =>
    number?.request.userIdentifier === undefined ? page : nameUser(page, number.request.userIdentifier),
  sends: withProof,
  ends: toLogin,
  newSecret: () => undefined,
  options: ({ sent }) => ({ isSubmitApiCall: true, ...aboutNumber(sent) }),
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
    savedData: { UserAccount: getValueUsingKey('data.UserAccount', userAccount()) },
  }),
}
