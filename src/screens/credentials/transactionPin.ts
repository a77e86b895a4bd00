/*
 * Configures the flows that change or reset the transaction PIN and change the security questions.
 * The change is a single form, while the other two take several steps and end inside the app with
 * a delay.
 */
import { allValuesOf } from '@/banking/steps/rules'
import { fetchQuestions, fillQuestions, clearAnswersOnChange } from '@/banking/steps/securityQuestions'
import { Configuration, Receipt } from '@/core/constants'
import { AppConfig } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import type { StepRow } from '@/widgets/steps/stepRow'
import { toResult } from './endings'

export const changeTransactionPIN: StepRow = {
  page: Configuration.ChangeTransactionPin,
  isSingle: true,
  requests: 'CHANGETRANSACTIONPIN',
  hasDialog: true,
  // Reads another key than the other rows. A page that sets only the mobile route keeps its form
  // open.
  ends: ({ page_submit_on_success_url: route }) => toResult(route),
  done: 'changePin.successMsg',
}

/** The user has to answer their security questions first. */
export const resetTransactionPin: StepRow = {
  page: Configuration.ResetTransactionPin,
  requests: 'RESET_TRANSACTION_PIN',
  canStay: true,
  asks: fetchQuestions,
  fill: fillQuestions,
  surroundings: { status: Receipt.Other.TWOFA },
  // The mobile number goes along only when the answers are checked before the last step. The same
  // URL at the last step gets the plain request.
  sends: ({ page, request, isLast }) =>
    !isLast && page.page_submit_configuration.page_submit_url === 'users/verifySecurityQuestion'
      ? { ...request, uid: AppCache.get('MOBILENO') }
      : request,
  hasDialog: true,
  // A dialog takes longer to read, so the route opens after 5 seconds with one and after 2
  // without.
  ends: ({ page_submit_on_mobile_success_url: route }, hasDialog) =>
    route ? { to: 'inside', route, seconds: hasDialog ? 5 : 2 } : { to: 'stay' },
  done: 'resetPin.successMsg',
}

export const resetSecurityQuestion: StepRow = {
  page: Configuration.ResetSecurityQuestion,
  requests: 'RESETSECURITYQUESTION',
  canStay: true,
  fill: clearAnswersOnChange,
  methodType: 'put',
  // Undefined means that an earlier step sends nothing. Its values wait for the last step, which
  // sends them together.
  sends: (step) => (step.isLast ? allValuesOf(step) : undefined),
  hasDialog: true,
  // `||` also replaces an empty route.
  ends: ({ page_submit_on_mobile_success_url: route }) => ({
    to: 'inside',
    route: route || AppConfig.initialHomeRoute,
    seconds: 5,
  }),
  done: 'resetQuestion.successMsg',
}
