import { Configuration, DeviceAction } from '@/core/constants'
import { readText } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { overlay } from '@/core/values/objects'
import type { FormRequest, PageConfiguration } from '@/forms/page/types'
import { findText } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { validateResponse } from '@/navigation/session'
import { OFFLINE } from '@/network/answer'
import { isRefused, isWrongSecret } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { appVersion } from '@/platform/device/deviceInfo'
import { isOnline } from '@/platform/device/network'
import { prefetch } from '@/store/prefetch'
import type { useRun } from '@/store/run'
import { beginSession, forgetLogin, secretRefused, startLogin } from '@/store/session'
import { getUserToken } from '@/store/userToken'
import { readStepAnswer } from './decisions'
import { findAddresses } from './deviceDetails'
import { completeLogin } from './completeLogin'
import { showFailure } from '@/navigation/overlays/showFailure'
import { registerDevice } from './registerDevice'

/** The state of a login. */
export type Login = Readonly<{
  /** The request of each finished step, empty for a skipped one. The user sees the step after them. */
  sent: readonly FormRequest[]
  /** The id of the OTP that the current step asks for. */
  transactionId?: Id
  /** Whether the app should add or update this device at the bank, after the OTP. */
  deviceAction?: string
  addresses?: ReturnType<typeof findAddresses>
}>

/** Goes back to the first step. Its form stays filled, but the bank's answers are removed. */
function startAgain(): Login {
  forgetLogin()
  return { sent: [] }
}

/** For errors that the user can't correct. */
function failLogin() {
  showFailure('error.message.serverError2')
  return startAgain()
}

export const previousLoginStep = (login: Login): Login =>
  login.sent.length > 1 ? { ...login, sent: login.sent.slice(0, -1) } : startAgain()

type Step = Readonly<{
  page: PageConfiguration
  request: FormRequest
  /** How many steps the bank's page has. */
  count: number
  /** Whether the login page is still open. If not, another login may have started, so this one stops. */
  isOpen: () => boolean
  /** Clears the refused password: a bank may lock the account after a few wrong ones. */
  clearSecrets: () => void
}>

const successText = ({ errCode }: ApiResponse) => findText(`error.message.${readText(errCode) ?? ''}`)

/** Sends a step, and continues until the user has to do something. Returns the login's new state. */
export async function submitStep(
  run: ReturnType<typeof useRun>['run'],
  login: Login,
  { page, request, count, isOpen, clearSecrets }: Step,
): Promise<Login> {
  const isFirst = login.sent.length === 0
  const sent = [...login.sent, request]
  const isLast = sent.length === count
  if (isFirst) await startLogin(request.username)
  const { page_submit_url: method, isDialog = true } = page.page_submit_configuration
  if (!method) {
    if (!isLast) return { ...login, sent }
    showFailure('common.pleaseTryAfterSometime')
    return login
  }

  const { transactionId = '' } = login
  const data: FormRequest = { ...overlay(...sent), appVersion: appVersion(), ...(!isFirst && { transactionId }) }
  const wasOnline = await isOnline()
  const answer = await run('POST_LOGIN_CONFIGURATION', data, { method, accessToken: isLast ? getUserToken() : '' })
  if (!answer) return login
  if (!validateResponse(answer)) {
    if (isWrongSecret(answer)) {
      clearSecrets()
      await secretRefused(request.password)
    }
    // The bank may have accepted the OTP, and then refuses it a second time. After the password, it sends a new one.
    const isOtp = isLast && login.transactionId !== undefined
    const isUnsent = !wasOnline && answer.errCode === OFFLINE
    return isOtp && !isUnsent && !isRefused(answer) ? previousLoginStep(login) : login
  }
  if (isDialog) await showAlert({ dialogType: DialogTypes.Success, description: successText(answer) }, 'waits')
  if (!isOpen()) return login

  const { authorization, needsOtp, ...next } = readStepAnswer(answer.data, isLast)
  if (authorization) beginSession(authorization)
  if (isFirst) prefetch('GET_DASHBOARD_CONFIGURATION', Configuration.Dashboard)
  const deviceAction = login.deviceAction ?? next.deviceAction
  const addresses = login.addresses ?? findAddresses(deviceAction === DeviceAction.ADD)
  if (needsOtp) return { sent, transactionId: next.transactionId, deviceAction, addresses }
  if (!getUserToken()) return failLogin()

  const username = readText(data.username) ?? ''
  const device = await registerDevice(username, deviceAction, addresses, isOpen)
  if (!isOpen()) return login
  if (!device.isAccepted) return startAgain()
  if (device.needsOtp) {
    // The last step asks for this OTP, too.
    if (count === 1) return failLogin()
    const before = Array.from({ length: count - 1 }, (_, position) => sent[position] ?? {})
    return { sent: before, transactionId: device.transactionId, deviceAction: login.deviceAction, addresses }
  }
  const isInside = await completeLogin({ username, password: readText(data.password) ?? '' }, { data }, isOpen)
  return isInside || !isOpen() ? login : startAgain()
}
