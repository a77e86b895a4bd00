import { activationPage } from '@/banking/steps/activationPage'
import { getValueUsingKey } from '@/core/values/paths'
import type { FormRequest } from '@/forms/page/types'
import { getCurrentRoute, navigateReset } from '@/navigation/navigator'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { fetchAccount, readAccount } from '@/store/account'
import { applyLanguage, offeredLanguages } from '@/store/languages'
import { AppCache } from '@/store/preferences'
import { openSession } from '@/store/session'
import { leadOn } from './decisions'
import { showFailure } from '@/navigation/overlays/showFailure'

/** Makes the language that was chosen before the login the account's own. */
async function tellLanguage(userIdentifier: string) {
  if (!AppCache.get('KEY_PRE_LOGIN_LANGUAGE_CHANGE')) return true
  const answer = await callAPI({
    url: ApiEndpoints.updatelanguagepreference,
    method: 'POST',
    request: { data: { userIdentifier, preferredLanguage: AppCache.get('KEY_Locale') } },
    changes: false,
  })
  if (!validateResponse(answer)) return false
  // A kept account still has the old language.
  AppCache.set({ KEY_PRE_LOGIN_LANGUAGE_CHANGE: false, KEY_LAST_GETUSERDETAIL_DATA: null })
  return true
}

/** The account's language, if the bank offers it. Another direction of writing restarts the app, which then opens home. */
async function speakTo(language: string | undefined) {
  const entry = offeredLanguages().find(({ locale }) => locale === language)
  if (entry && entry.locale !== AppCache.get('KEY_Locale')) await applyLanguage(entry, { beforeLogin: false })
}

/** From a device that the bank knows to the first screen inside. False if the login has to begin again. */
export async function enter(user: Readonly<{ username: string; password: string }>, request: FormRequest) {
  if (!(await tellLanguage(user.username))) return false
  const answer = await fetchAccount(user.username)
  if (!validateResponse(answer)) return false
  const account = readAccount(answer)
  if (!account) {
    showFailure('error.message.serverError2')
    return false
  }

  const savedData = { UserAccount: getValueUsingKey('data.UserAccount', answer), request }
  const { name, params } = leadOn(account, savedData, activationPage)
  if (name === 'DashboardScreen') {
    await openSession(user, account)
    await speakTo(account.Param2)
  } else {
    // The activation asks for the account, and by the kind of agent.
    const { UserAccountIdentifier, UserCategory } = account
    AppCache.set({
      ...(UserAccountIdentifier && { Key_Temp_Username: UserAccountIdentifier }),
      ...(UserCategory && { Key_Agent_UserCategory: UserCategory }),
    })
  }
  navigateReset(name, params)
  // Without a screen for it, the account can't be activated here.
  return name === 'DashboardScreen' || getCurrentRoute() !== 'LoginScreen'
}
