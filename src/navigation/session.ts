import { judge } from '@/network/judge'
import type { Verdict } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { closeSession, forgetUser, isInside } from '@/store/session'
import { showAlert } from './overlays/alerts'
import { goBack, navigateReset } from './navigator'
import { DialogTypes } from './overlays/overlayKinds'
import type { AlertOptions } from './overlays/overlayKinds'

/** Ends the login, and leads to the next one: of somebody else, if the phone is to forget its user. */
export async function leaveSession(forgetsUser = false) {
  const closing = Promise.all([closeSession(), forgetsUser && forgetUser()])
  // Phones take their time to forget a secret, and nobody must touch the old screen meanwhile.
  navigateReset('LoginScreen')
  await closing
}

/** Nothing is left to be read behind the alert: who sees it may have found the phone. */
async function expire(alert: AlertOptions) {
  const told = showAlert(alert, 'replaces')
  await leaveSession()
  await told
}

let expiring: Promise<void> | undefined

/**
 * The one road out of a login that is no longer valid: after too long without a touch, after too long in the
 * background, or because the bank says so. It may say so in many answers at once: the user hears it once.
 */
export const expireSession = (alert: AlertOptions = { dialogType: DialogTypes.SessionExpire }) =>
  (expiring ??= expire(alert).finally(() => {
    expiring = undefined
  }))

/** Tells the user what has been judged, or ends the login. */
export function showVerdict({ endsLogin, alert }: Verdict) {
  if (!alert) return
  const { type, title, message, goesBack } = alert
  const shown = { dialogType: DialogTypes[type], title, description: message }
  if (endsLogin) void expireSession(shown)
  else void showAlert(shown).then((pressed) => pressed && goesBack && goBack())
}

type Options = Readonly<{
  isList?: boolean
  /** The bank wasn't asked with the user's own login. If that one has ended, only the screen closes. */
  isOthers?: boolean
}>

/** Whether the screen may use the answer. If not, the user is told why, or the login ends. */
export function validateResponse(answer: ApiResponse, { isOthers, ...options }: Options = {}) {
  const verdict = judge(answer, options)
  const { accepted, endsLogin, alert } = verdict
  const goesOn = isOthers && isInside() && endsLogin && alert
  showVerdict(goesOn ? { accepted, endsLogin: false, alert: { ...alert, goesBack: true } } : verdict)
  return accepted
}
