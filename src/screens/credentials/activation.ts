/*
 * Configures the step flow for activating an account and for activating a device. Both rows send
 * the number cached under `Key_Temp_Username`, and both end with the same rule. An account takes
 * several steps, whose values are collected for the last request, while a device takes a single
 * step.
 */
import { activationPage } from '@/banking/steps/activationPage'
import { allValuesOf } from '@/banking/steps/rules'
import type { StepRules } from '@/banking/steps/rules'
import { Configuration } from '@/core/constants'
import { overlay } from '@/core/values/objects'
import { leaveTo } from '@/navigation/leaveTo'
import { AppCache } from '@/store/preferences'
import type { StepRow } from '@/widgets/steps/stepRow'

/**
 * A missing route becomes '' and still ends with the result. `toResult` would keep the form open
 * instead.
 */
const ends: StepRules['ends'] = ({ page_submit_on_mobile_success_url: route = '' }) => ({ to: 'result', route })

/** The login stores the number there if its account isn't active yet. */
const account = () => ({ userIdentifier: AppCache.get('Key_Temp_Username') })

/** Activates a new account. */
export const activate: StepRow = {
  page: activationPage,
  requests: 'ACTIVATION',
  // The account is spread last, so the cached number wins over a `userIdentifier` from a form.
  sends: (step) => ({ ...(step.isLast ? allValuesOf(step) : step.request), ...account() }),
  ends,
  done: 'activation.successMsg',
  options: ({ sent, callLink }) => ({
    isSubmitApiCall: true,
    // The number may have been typed in an earlier step, so the requests sent so far are merged
    // before `mobile` is read.
    linkButtonAPICall: (url) => void callLink(url, { uid: overlay(...sent.map(({ request }) => request)).mobile }),
  }),
  leave: () => leaveTo('LoginScreen'),
}

export const activateDevice: StepRow = {
  page: Configuration.DeviceActivation,
  isSingle: true,
  requests: 'DEVICE_ACTIVATION',
  sends: ({ request }) => ({ ...request, ...account() }),
  ends,
  done: 'activation.successMsg',
  options: () => ({ isSubmitApiCall: true }),
  hasNoTitle: true,
}
