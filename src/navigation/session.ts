import { judge } from '@/network/judge'
import type { Verdict } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { closeSession, forgetUser, isInside } from '@/store/session'
import { showAlert } from './overlays/alerts'
import { goBack, navigateReset } from './navigator'
import { DialogTypes } from './overlays/overlayKinds'
import type { AlertOptions } from './overlays/overlayKinds'

/** Ends the login and opens the login page. With `forgetsUser`, the user's data is deleted from the phone, too. */
export async function leaveSession(forgetsUser = false) {
  const closing = Promise.all([closeSession(), forgetsUser && forgetUser()])
  // Phones need time to delete secrets, and the old screen must not be used meanwhile.
  navigateReset('LoginScreen')
  await closing
}

/** Also closes the screens behind the alert, since a stranger may have the phone. */
async function expire(alert: AlertOptions) {
  const closed = showAlert(alert, 'replaces')
  await leaveSession()
  await closed
}

let expiring: Promise<void> | undefined

/**
 * The only way to end a login that is no longer valid: after too long without input, after too long in the background,
 * or because the bank says so. If several answers say so at once, the user sees one alert.
 */
export const expireSession = (alert: AlertOptions = { dialogType: DialogTypes.SessionExpire }) =>
  (expiring ??= expire(alert).finally(() => {
    expiring = undefined
  }))

/** Shows the verdict's alert, if it has one, and ends the login if necessary. */
export function showVerdict({ endsLogin, alert }: Verdict) {
  if (!alert) return
  const { type, title, message, goesBack } = alert
  const shown = { dialogType: DialogTypes[type], title, description: message }
  if (endsLogin) void expireSession(shown)
  else void showAlert(shown).then((pressed) => pressed && goesBack && goBack())
}

type Options = Readonly<{
  isList?: boolean
  /** The request used another login than the user's. If that one has ended, only the screen closes. */
  isOthers?: boolean
}>

/** Whether the screen may use the answer. If not, this shows the reason, or ends the login. */
export function validateResponse(answer: ApiResponse, { isOthers, ...options }: Options = {}) {
  const verdict = judge(answer, options)
  const { accepted, endsLogin, alert } = verdict
  const keepsLogin = isOthers && isInside() && endsLogin && alert
  showVerdict(keepsLogin ? { accepted, endsLogin: false, alert: { ...alert, goesBack: true } } : verdict)
  return accepted
}
