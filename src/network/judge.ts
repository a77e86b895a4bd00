import { flavourRow } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { findText, text } from '@/localisation/strings'
import { flavour } from '@/platform/app/build'
import { isFine, isLost, isRefusal, isSuccess, loginErrCode, OFFLINE, UNREADABLE, UNWANTED } from './answer'
import type { ApiResponse } from './types'

type Alert = Readonly<{
  type: 'Success' | 'Failure' | 'SessionExpire' | 'NetworkError' | 'Info'
  title: string
  message: string
  /** The screen closes when the user confirms the alert. */
  goesBack?: true
}>

export type Verdict = Readonly<{
  /** Whether the caller may use the answer. */
  accepted: boolean
  /** The user is logged out when they confirm the alert. */
  endsLogin: boolean
  alert?: Alert
}>

/** With these HTTP errors, the codes in the answer decide. */
const decidedByCodes = [400, 403, 498, 500, 502, 503]

const expiredLogin = [1005, 1006, 1007, -150010]
const shownAsExpired = [1006, -150010]
const forcedLogout = [-5100012, -1500283]

/** The PIN or password is wrong. */
const wrongSecret = [-120082, -120083, -150033]

/** With these codes, the bank refuses to send an empty list. */
const nothingFound = [1107, -120066, -120072]

const ACCEPTED: Verdict = { accepted: true, endsLogin: false }

const failure = (message: string): Alert => ({
  type: 'Failure',
  title: `${text('common.failure')}!`,
  message,
})
const networkError = (message: string): Alert => ({
  type: 'NetworkError',
  title: text('common.status'),
  message,
})
const sessionExpired = (message: string): Alert => ({
  type: 'SessionExpire',
  title: text('common.sessionError'),
  message,
})

/** The user's text for an error code, if there is one. */
export function codeText(errCode: unknown) {
  if (isEmpty(errCode)) return undefined
  const { family } = flavourRow(flavour)
  const hasMPIN = Number(errCode) === -150033 && (family === 'Customer' || family === 'Agent')
  return findText(`error.message.${String(errCode)}`, hasMPIN ? { password: text('validation.MPIN') } : {})
}

/** The same for a refusal. Some refusals have the code of a success, whose text is "Success". */
export const reasonText = (errCode: unknown) => (Number(errCode) === 1 ? undefined : codeText(errCode))

/** The reason for the bank's refusal, for the user, if there is a text for it. */
export function refusalText(answer: ApiResponse) {
  const read = (path: string) => readText(getValueUsingKey(path, answer))
  const own = read('data.additionalResponseCode') === '1' ? reasonText(read('data.errCode')) : undefined
  const vendors = wordsOf(getValueUsingKey('data.VendorResponse.VendorTransactionMessage', answer))
  return own ?? readText(vendors) ?? reasonText(answer.errCode)
}

/** The same, but never empty: `general` stands in if there is none. */
export const errorText = (answer: ApiResponse, general = text('error.message.serverError2')): string =>
  refusalText(answer) ?? general

/** The same for a payment. */
export const paymentError = (answer: ApiResponse) => errorText(answer, text('error.message.serverError'))

function reasonOf(errCode: unknown, data: unknown) {
  const found = reasonText(errCode)
  if (Number(errCode) === -150033) return found
  const response = isRecord(data) && isRecord(data.VendorResponse) ? data.VendorResponse : {}
  const vendor = wordsOf(response.VendorResponseMessage)
  return found && !isEmpty(vendor) ? `${found}\n${vendor}` : found
}

/**
 * Whether the caller may use the answer, and the alert to show. A list (`isList`) shows its own empty or failed state,
 * so it needs no alert for ordinary failures.
 */
export function judge(answer: ApiResponse | readonly unknown[] | null | undefined, { isList = false } = {}): Verdict {
  if (Array.isArray(answer)) return ACCEPTED
  if (answer === UNWANTED) return { accepted: false, endsLogin: false }
  const { statusCode, responseCode, errCode, data, message } = (answer ?? {}) as Partial<ApiResponse>
  const refuse = (alert: Alert, endsLogin = false, isShown = endsLogin || !isList): Verdict =>
    isShown ? { accepted: false, endsLogin, alert } : { accepted: false, endsLogin }

  if (errCode === OFFLINE) return refuse(networkError(text('error.message.network')))
  if (!isEmpty(statusCode) && !isFine(statusCode) && !decidedByCodes.includes(Number(statusCode))) {
    return loginErrCode.includes(Number(statusCode))
      ? refuse(sessionExpired(text('error.message.sessionExpired')), true)
      : refuse(failure(text('error.message.serverError2')))
  }

  if (!isSuccess({ responseCode })) {
    const code = Number(errCode)
    if (isList && nothingFound.includes(code)) return ACCEPTED
    const reason = reasonOf(errCode, data) ?? text('error.message.serverError2')
    if (forcedLogout.includes(code)) return refuse(failure(reason), true)
    const endsLogin = expiredLogin.includes(code)
    if (reason === text('error.message.slowInternet')) return refuse(networkError(reason), endsLogin, true)
    return refuse(shownAsExpired.includes(code) ? sessionExpired(reason) : failure(reason), endsLogin)
  }

  if (isRecord(data) && data.isDialog === true) {
    return refuse({ type: 'Success', title: text('common.status'), message: message ?? '', goesBack: true })
  }
  return ACCEPTED
}

export const isWrongSecret = (answer: ApiResponse) =>
  isRefusal(answer) &&
  [answer.errCode, getValueUsingKey('data.errCode', answer)].some((code) => wrongSecret.includes(Number(code)))

/**
 * Whether the bank itself has answered, and the login is still valid. Network failures don't count, nor does the login
 * page of a public Wi-Fi: these have an error code of the app, or the HTTP status as their error code.
 */
export function isFromBank(answer: ApiResponse) {
  const ownCodes: unknown[] = [OFFLINE, UNREADABLE.errCode, answer.statusCode]
  const isOwn = isLost(answer) || (!isSuccess(answer) && ownCodes.includes(answer.errCode))
  return !isOwn && !judge(answer).endsLogin
}

export const isRefused = (answer: ApiResponse) => isRefusal(answer) && isFromBank(answer)
