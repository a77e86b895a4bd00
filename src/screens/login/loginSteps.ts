import { Configuration } from '@/core/constants'
import { readText } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { overlay } from '@/core/values/objects'
import type { FormRequest, PageConfiguration } from '@/forms/page/types'
import { findText } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { validateResponse } from '@/navigation/session'
import { OFFLINE } from '@/network/answer'
import { isRefused } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { appVersion } from '@/platform/device/deviceInfo'
import { isOnline } from '@/platform/device/network'
import { prefetch } from '@/store/prefetch'
import type { useRun } from '@/store/run'
import { beginSession, forgetLogin, secretRefused, startLogin } from '@/store/session'
import { getUserToken } from '@/store/userToken'
import { readStepAnswer } from './decisions'
import { findAddresses } from './deviceDetails'
import { enter } from './enter'
import { showFailure } from '@/navigation/overlays/showFailure'
import { tellDevice } from './tellDevice'

const WRONG_CREDENTIALS = -150033

/** How far a login has come. */
export type Login = Readonly<{
  /** What each step sent; nothing, if it was passed over. The next one is drawn. */
  sent: readonly FormRequest[]
  /** Of the code that the drawn step asks for. */
  transactionId?: Id
  /** How the bank wants to hear of this device, once the code is right. */
  deviceAction?: string
  addresses?: ReturnType<typeof findAddresses>
}>

/** Back to the first step. What was typed there stays; what the bank has answered doesn't. */
function beginAgain(): Login {
  forgetLogin()
  return { sent: [] }
}

/** For what the user can do nothing about. */
function giveUp() {
  showFailure('error.message.serverError2')
  return beginAgain()
}

export const previousLoginStep = (login: Login): Login =>
  login.sent.length > 1 ? { ...login, sent: login.sent.slice(0, -1) } : beginAgain()

type Step = Readonly<{
  page: PageConfiguration
  request: FormRequest
  /** How many steps the bank's page has. */
  count: number
  /** Whether the login page still stands. Else somebody has begun anew, and this login does nothing more. */
  isOpen: () => boolean
}>

const successText = ({ errCode }: ApiResponse) => findText(`error.message.${readText(errCode) ?? ''}`)

/** Sends a step, and goes on as far as nothing else is asked of the user. Gives the login as it then stands. */
export async function takeStep(
  run: ReturnType<typeof useRun>['run'],
  login: Login,
  { page, request, count, isOpen }: Step,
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
    if (Number(answer.errCode) === WRONG_CREDENTIALS) await secretRefused(request.password)
    // The bank may have taken the code, and would refuse it from now on: the password brings another one.
    const isCode = isLast && login.transactionId !== undefined
    const isUnsent = !wasOnline && answer.errCode === OFFLINE
    return isCode && !isUnsent && !isRefused(answer) ? previousLoginStep(login) : login
  }
  if (isDialog) await showAlert({ dialogType: DialogTypes.Success, description: successText(answer) }, 'waits')
  if (!isOpen()) return login

  const { authorization, needsCode, ...given } = readStepAnswer(answer.data, isLast)
  if (authorization) beginSession(authorization)
  if (isFirst) prefetch('GET_DASHBOARD_CONFIGURATION', Configuration.Dashboard)
  const addresses = login.addresses ?? findAddresses()
  const deviceAction = login.deviceAction ?? given.deviceAction
  if (needsCode) return { sent, transactionId: given.transactionId, deviceAction, addresses }
  if (!getUserToken()) return giveUp()

  const username = readText(data.username) ?? ''
  const device = await tellDevice(username, deviceAction, addresses, isOpen)
  if (!isOpen()) return login
  if (!device.isAccepted) return beginAgain()
  if (device.needsCode) {
    // The last step asks for it, as for the login's own code.
    if (count === 1) return giveUp()
    const before = Array.from({ length: count - 1 }, (_, place) => sent[place] ?? {})
    return { sent: before, transactionId: device.transactionId, deviceAction: login.deviceAction, addresses }
  }
  const isInside = await enter({ username, password: readText(data.password) ?? '' }, { data }, isOpen)
  return isInside || !isOpen() ? login : beginAgain()
}
