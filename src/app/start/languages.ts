import { quietly } from '@/core/log/quietly'
import { compareVersions } from '@/core/values/versions'
import { readableVersion } from '@/platform/device/deviceInfo'
import { isRightToLeft } from '@/platform/screen/direction'
import { chooseLanguage, hasTextsIn, loadLanguageList, loadTexts, offeredLanguages } from '@/store/languages'
import type { LanguageEntry } from '@/store/languages'
import { AppCache } from '@/store/preferences'
import { changeDirection } from '@/store/restart'
import type { Start } from './createStart'
import { inTime } from './inTime'

/** The languages whose texts have to be loaded. A new version of the app loads all again, since it may need new texts. */
export const missingTexts = (languages: readonly LanguageEntry[], known: object, isNewApp: boolean) =>
  languages.map(({ locale }) => locale).filter((locale) => isNewApp || !Object.hasOwn(known, locale))

/**
 * Chooses the language and its direction, and loads missing texts. The start waits for them only if the app has none in
 * this language. All others load after `later`, when the network is free, and then appear on the open screens.
 */
export async function loadLanguages({ whileActive }: Start, hasRestarted: boolean, later: Promise<unknown>) {
  const version = readableVersion()
  const isNewApp = compareVersions(version, AppCache.get('KEY_APP_BUILD_VERSION'))
  const isOffered = chooseLanguage(AppCache.get('KEY_Locale'), offeredLanguages()) !== undefined
  const asked = isNewApp || !isOffered ? loadLanguageList() : undefined
  const list = asked && (await whileActive(inTime(asked)))

  const language = list ? list.language : chooseLanguage(AppCache.get('KEY_Locale'), offeredLanguages())
  if (language) {
    AppCache.set({ KEY_Locale: language.locale })
    const rightToLeft = language.rtlLayout === 'true'
    // Without the second check, a phone that ignores the new direction would restart forever.
    if (rightToLeft !== isRightToLeft() && !hasRestarted) await changeDirection(rightToLeft)
  }

  const missing = missingTexts(offeredLanguages(), AppCache.get('KEY_LANGUAGES_JSON'), isNewApp)
  const needed = missing.filter((locale) => locale === language?.locale && !hasTextsIn(locale))
  const loading = loadTexts(needed)
  const others = later.then(() => loadTexts(missing.filter((locale) => !needed.includes(locale))))
  // A late list counts, too. Otherwise, on a slow network, each start would load all texts again.
  const saved = Promise.all([asked, loading, others]).then((areLoaded) => {
    if (areLoaded.every(Boolean)) AppCache.set({ KEY_APP_BUILD_VERSION: version })
  })
  quietly('Texts are missing', saved)
  await inTime(loading)
}
