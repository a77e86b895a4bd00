import { judge } from '../network/judge'
import type { ApiResponse } from '../network/types'
import { AppCache } from '../store/preferences'
import { closeSession } from '../store/session'
import { showAlert } from './alerts'
import { goBack, navigateReset } from './navigator'
import { DialogTypes } from './overlayKinds'
import type { AlertOptions } from './overlayKinds'

/**
 * The one road out of a login that is no longer valid: after too long without a touch, after too long in the
 * background, or because the bank says so.
 */
export async function expireSession(alert: AlertOptions = { dialogType: DialogTypes.SessionExpire }) {
  // From now on links and pushes wait, though the user still sees the last screen.
  AppCache.set({ KEY_IsLogin: false })
  const pressed = await showAlert(alert, 'replaces')
  // Another expiry took the alert's place, and leads on.
  if (!pressed) return
  await closeSession()
  navigateReset('LoginScreen')
}

/** Whether the screen may use the answer. If not, the user is told why, or the login ends. */
export function validateResponse(answer: ApiResponse, options?: { isList?: boolean }) {
  const { accepted, endsLogin, alert } = judge(answer, options)
  if (alert) {
    const { type, title, message, goesBack } = alert
    const shown = { dialogType: DialogTypes[type], title, description: message }
    if (endsLogin) void expireSession(shown)
    else void showAlert(shown).then((pressed) => pressed && goesBack && goBack())
  }
  return accepted
}
