import { activationPage } from '@/banking/steps/activationPage'
import { getValueUsingKey } from '@/core/values/paths'
import type { FormRequest } from '@/forms/page/types'
import { navigateReset } from '@/navigation/navigator'
import { validateResponse } from '@/navigation/session'
import { within } from '@/platform/app/timeLimit'
import { fetchAccount, readAccount } from '@/store/account'
import { applyLanguage, offeredLanguages, saveAccountLanguage } from '@/store/languages'
import { AppCache } from '@/store/preferences'
import { openSession } from '@/store/session'
import { continueLogin } from './decisions'
import { showFailure } from '@/navigation/overlays/showFailure'

/** How long the login waits until the bank has saved the language, in milliseconds. */
const TIME_LIMIT = 5000

/** Whether the user has chosen a language before the login that the bank hasn't saved in the account yet. */
const hasUnsavedLanguage = () => AppCache.get('KEY_PRE_LOGIN_LANGUAGE_CHANGE')

/** Applies the account's language, if the bank offers it. If the writing direction changes, the app restarts at home. */
async function applyAccountLanguage(language: string | undefined) {
  const entry = offeredLanguages().find(({ locale }) => locale === language)
  if (entry && entry.locale !== AppCache.get('KEY_Locale'))
    await applyLanguage(entry, { beforeLogin: false, keepsRunning: true })
}

/**
 * Loads the account after the last step, and opens the first screen. Returns false if the user has to start the login
 * again. The bank's pages for an activation read `request`, the last step's, by the path "previousData.request.data".
 */
export async function completeLogin(
  user: Readonly<{ username: string; password: string }>,
  request: Readonly<{ data: FormRequest }>,
  isOpen: () => boolean,
) {
  const isChosen = hasUnsavedLanguage()
  // If that fails or takes too long, the next login sends the language again.
  if (isChosen) await within(TIME_LIMIT, saveAccountLanguage(user.username, AppCache.get('KEY_Locale')))
  const answer = await fetchAccount(user.username)
  if (!isOpen() || !validateResponse(answer)) return false
  const account = readAccount(answer)
  if (!account) {
    showFailure('error.message.serverError2')
    return false
  }

  const savedData = { UserAccount: getValueUsingKey('data.UserAccount', answer), request }
  const { name, params } = continueLogin(account, savedData, activationPage)
  if (name !== 'DashboardScreen' && !activationPage) {
    showFailure('common.temporaryUnavailable')
    return false
  }
  if (name === 'DashboardScreen') {
    await openSession(user, account)
    if (isOpen() && !isChosen) await applyAccountLanguage(account.Param2)
  } else {
    // The activation's requests contain the account's number and the kind of agent.
    const { UserAccountIdentifier, UserCategory } = account
    AppCache.set({
      ...(UserAccountIdentifier && { Key_Temp_Username: UserAccountIdentifier }),
      ...(UserCategory && { Key_Agent_UserCategory: UserCategory }),
    })
  }
  if (isOpen()) navigateReset(name, params)
  return true
}
