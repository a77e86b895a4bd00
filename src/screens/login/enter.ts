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

/** In milliseconds. Nobody is kept from their money by a language. */
const PATIENCE = 5000

/** Whether a language was chosen before the login that the bank hasn't made the account's own yet. */
const hasChoice = () => AppCache.get('KEY_PRE_LOGIN_LANGUAGE_CHANGE')

/** The account's language, if the bank offers it. Another direction of writing restarts the app, which then opens home. */
async function speakTo(language: string | undefined) {
  const entry = offeredLanguages().find(({ locale }) => locale === language)
  if (entry && entry.locale !== AppCache.get('KEY_Locale')) await applyLanguage(entry, { beforeLogin: false })
}

/**
 * From a device that the bank knows to the first screen inside. False if the login has to begin again. `request` is what
 * the last step has sent: the bank's pages for an activation read it by "previousData.request.data".
 */
export async function enter(
  user: Readonly<{ username: string; password: string }>,
  request: Readonly<{ data: FormRequest }>,
  isOpen: () => boolean,
) {
  const isChosen = hasChoice()
  // If the bank doesn't take it, or doesn't say so in time, it hears of it at the next login.
  if (isChosen) await within(PATIENCE, saveAccountLanguage(user.username, AppCache.get('KEY_Locale')))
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
    if (isOpen() && !isChosen) await speakTo(account.Param2)
  } else {
    // The activation asks for the account, and by the kind of agent.
    const { UserAccountIdentifier, UserCategory } = account
    AppCache.set({
      ...(UserAccountIdentifier && { Key_Temp_Username: UserAccountIdentifier }),
      ...(UserCategory && { Key_Agent_UserCategory: UserCategory }),
    })
  }
  if (isOpen()) navigateReset(name, params)
  return true
}
