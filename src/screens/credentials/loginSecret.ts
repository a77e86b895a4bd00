/*
 * Configures the step flows that change the login PIN, reset the MPIN and change the login
 * password. Both changes send the number cached under `LOGINUSERNAME`, while the reset lets
 * `fillUserNumber` prepare its page and sends no number of its own. `toLogin` and `toResult`
 * decide where a finished flow goes.
 */
import { fillUserNumber } from '@/banking/steps/fillUserNumber'
import type { Step } from '@/banking/steps/rules'
import { Configuration } from '@/core/constants'
import { readText } from '@/core/values/readers'
import { ActivitySocket } from '@/network/socket'
import { AppCache } from '@/store/preferences'
import type { StepRow } from '@/widgets/steps/stepRow'
import { toLogin, toResult } from './endings'

const withNumber = ({ request }: Step) => ({ ...request, userIdentifier: AppCache.get('LOGINUSERNAME') })

export const changePIN: StepRow = {
  page: Configuration.ChangePin,
  requests: 'FORGOTPIN',
  sends: withNumber,
  // The default `LoginScreen` in `toLogin` replaces only undefined, so an empty route has to
  // become undefined first. `resetMPIN` passes its route on unchanged and keeps an empty one.
  ends: ({ page_submit_on_mobile_success_url: route }, ...more) =>
    toLogin({ page_submit_on_mobile_success_url: route || undefined }, ...more),
  done: 'changePin.successMsg',
  newSecret: ({ transactionPin }) => readText(transactionPin),
  // `from` may lie outside the steps, hence the optional title.
  follow({ position, from }, steps) {
    ActivitySocket.validateRouteStep({
      cIndex: position,
      pIndex: from,
      oldTitle: steps[from]?.page_title,
      newTitle: steps[position]?.page_title,
      screenName: 'ChangePINScreen',
    })
  },
}

export const resetMPIN: StepRow = {
  page: Configuration.ResetMPIN,
  isSingle: true,
  requests: 'FORGOTPIN',
  fill: fillUserNumber,
  ends: toLogin,
  done: 'resetPin.successMsg',
  newSecret: () => undefined,
}

export const changeLoginPassword: StepRow = {
  page: Configuration.ChangeLoginPassword,
  isSingle: true,
  requests: 'CHANGELOGINPASSWORD',
  sends: withNumber,
  hasDialog: true,
  // Unlike the two rows above, a page without a route stays open here.
  ends: ({ page_submit_on_mobile_success_url: route }) => toResult(route),
  done: 'changePassword.successMsg',
  newSecret: () => undefined,
}
