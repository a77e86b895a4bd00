import type { FormHost } from '@/forms/open/host'
import { agree } from '@/navigation/consent'
import { confirm, showAlert } from '@/navigation/overlays/alerts'
import { frontKey, openByLink } from '@/navigation/navigator'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { findOverlay, untilNoOverlays } from '@/navigation/overlays/overlayStack'
import { withProgress } from '@/navigation/overlays/progress'
import { leaveSession, validateResponse } from '@/navigation/session'
import { showToast } from '@/navigation/overlays/toast'
import { applyLanguage } from '@/store/languages'

/** What the app offers to the forms of all screens. */
export const formHost: FormHost = {
  validateResponse,
  showToast,
  agree,
  openRoute: openByLink,
  withProgress,
  async untilAlertClosed() {
    const screen = frontKey()
    if (!findOverlay('alert')) return false
    await untilNoOverlays()
    return frontKey() === screen
  },
  showMessage: (kind, message) => void showAlert({ dialogType: DialogTypes[kind], description: message }),
  confirm: ({ message, isList, btnYes, btnNo }) =>
    confirm({
      description: message,
      descriptionStyle: isList && { textAlign: 'left' },
      positiveText: btnYes,
      negativeText: btnNo,
    }),
  // A restart would close the page that opens with the new language.
  changeLanguage: (locale, isRTL) =>
    void applyLanguage({ locale, rtlLayout: String(isRTL) }, { beforeLogin: true, keepsRunning: true }),
  leaveLogin: (clearsUser) => void leaveSession(clearsUser),
}
