import type { FormHost } from '../forms/host'
import { confirm, showAlert } from '../navigation/alerts'
import { navigateReset, openRoute } from '../navigation/navigator'
import { DialogTypes } from '../navigation/overlayKinds'
import { validateResponse } from '../navigation/session'
import { showToast } from '../navigation/toast'
import { isRightToLeft } from '../platform/direction'
import { AppCache } from '../store/preferences'
import { changeDirection } from '../store/restart'
import { closeSession, forgetUser } from '../store/session'

async function leaveLogin(forgetsUser: boolean) {
  if (forgetsUser) await forgetUser()
  await closeSession()
  navigateReset('LoginScreen')
}

/** What forms ask of the app, whatever screen they stand on. */
export const formHost: FormHost = {
  validateResponse,
  showToast,
  openRoute,
  showMessage: (kind, message) => void showAlert({ dialogType: DialogTypes[kind], description: message }),
  confirm: ({ message, btnYes, btnNo }) => confirm({ description: message, positiveText: btnYes, negativeText: btnNo }),
  changeLanguage(locale, isRTL) {
    AppCache.set({ KEY_Locale: locale, KEY_PRE_LOGIN_LANGUAGE_CHANGE: true })
    if (isRTL !== isRightToLeft()) void changeDirection(isRTL)
  },
  leaveLogin: (forgetsUser) => void leaveLogin(forgetsUser),
}
