import { transactionIdOf } from '@/banking/steps/rules'
import type { Step } from '@/banking/steps/rules'
import { Configuration } from '@/core/constants'
import { readId, readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import type { PageConfiguration } from '@/forms/page/types'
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

/** Whoever was there last needn't type their number. */
const fillNumber = (page: PageConfiguration): PageConfiguration => ({
  ...page,
  page_field_configuration: mapFields(page.page_field_configuration, ({ input_type, options }) =>
    options.name === 'userIdentifier' ? assignValue(input_type, options, AppCache.get('LOGINUSERNAME')) : {},
  ),
})

const recovery = {
  needsAppToken: true,
  fill: fillNumber,
  sends: withProof,
  ends: toLogin,
  newSecret: () => undefined,
  options: () => ({ isSubmitApiCall: true }),
  /** Links of the page, and its other requests, are about this number. */
  follow({ sent: [number] }) {
    AppCache.set({ Key_UserIdentifier: readText(number?.request.userIdentifier) ?? '' })
    return () => AppCache.set({ Key_UserIdentifier: '' })
  },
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
  options: () => ({
    ...recovery.options(),
    savedData: { UserAccount: getValueUsingKey('data.UserAccount', AppCache.get('KEY_LAST_GETUSERDETAIL_DATA')) },
  }),
}
