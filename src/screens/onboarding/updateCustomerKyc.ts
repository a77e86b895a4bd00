import { isTemporary } from '@/banking/kyc/profileAccount'
import { transactionIdOf } from '@/banking/steps/rules'
import type { Passed, Sent } from '@/banking/steps/rules'
import { UseForOnBoard } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import { parseIntVal } from '@/core/values/convert'
import { readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import type { PageConfiguration } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { AppCache } from '@/store/preferences'
import type { StepRow } from '@/widgets/steps/stepRow'
import { accountIn } from './answers'

const accountOf = (sent: readonly Sent[]) => sent.map(({ data }) => accountIn(data)).findLast(Boolean)

const entityName = (id: unknown) => (id === 'CUSTOMER_OPERATING_ENTITY_TEMPLATE' ? text('common.customer') : id)

/** Shows the customer's number and kind, so that the user can check them. */
function showAccount(page: PageConfiguration, before: readonly Sent[]): PageConfiguration {
  const account = accountOf(before)
  if (!account) return page
  const values: Readonly<Record<string, unknown>> = {
    mobile: account.UserAccountIdentifier,
    operatingEntity: entityName(account.UserEntityId),
  }
  return {
    ...page,
    page_field_configuration: mapFields(page.page_field_configuration, ({ input_type, options }) => {
      const value = readOwn(values, options.name ?? '')
      return value === undefined ? {} : assignValue(input_type, options, value)
    }),
  }
}

/**
 * Opens the form about the customer. `mobile` is the sender of its request, as in all steps: the bank knows the customer by the
 * steps before. Fields for the customer's number take `UserAccountIdentifier`.
 */
function toForm(route: string, { sent, layout }: Passed) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const account = accountOf(sent)
  return {
    to: 'open',
    route: screenName,
    params: {
      ...paramsObj,
      operatingEntityID: readText(readOwn(layout, 'operatingEntityID')),
      fetch_url: readText(readOwn(layout, 'fetch_url')),
      mobile: AppCache.get('LOGINUSERNAME'),
      UserAccountIdentifier: readText(account?.UserAccountIdentifier),
      type: UseForOnBoard.KYC,
      userDetails: account?.KycDetail,
    },
  } as const
}

/** Turns a temporary customer into a full one: with the customer's number, an OTP, and a form. */
export const updateCustomerKyc: StepRow = {
  page: '',
  requests: 'CUSTOMERKYC',
  handsOn: true,
  sends: ({ request, before }) => ({
    ...request,
    ...(before.length === 1 && { transactionId: transactionIdOf(before[0]) }),
    userIdentifier: AppCache.get('LOGINUSERNAME'),
  }),
  stops(position, data) {
    if (position === 0 && parseIntVal(readOwn(data, 'twoFAEnable')) !== 1)
      return { message: 'message.alreadyUpdatedKYC' }
    const isKnown = !isTemporary(accountIn(data)?.AccountStatus)
    return position === 1 && isKnown ? { message: 'kyc.tempAccountMessage', closes: true } : undefined
  },
  fillLater: showAccount,
  ends: ({ page_submit_on_mobile_success_url: route = '' }, _hasDialog, passed) => toForm(route, passed),
  done: 'common.successful',
  options: () => ({ isSubmitApiCall: true }),
  hasHome: true,
}
