import { quietly } from '@/core/log/quietly'
import { compareVersions } from '@/core/values/versions'
import { sameLanguage } from '@/localisation/strings'
import { readableVersion } from '@/platform/device/deviceInfo'
import { isRightToLeft } from '@/platform/screen/direction'
import { hasTextsIn, isLanguage, loadLanguageList, loadTexts, offeredLanguages } from '@/store/languages'
import type { LanguageEntry } from '@/store/languages'
import { AppCache } from '@/store/preferences'
import { changeDirection } from '@/store/restart'
import type { Start } from './createStart'
import { inTime } from './inTime'

/** The user's own language, if the bank offers it; else the bank's default. */
export const chooseLanguage = (own: string, languages: readonly LanguageEntry[], fallback?: unknown) =>
  languages.find(({ locale }) => sameLanguage(locale, own)) ?? (isLanguage(fallback) ? fallback : undefined)

/** Texts that are known stay, unless the app is new: it may need others. */
export const missingTexts = (languages: readonly LanguageEntry[], known: object, isNewApp: boolean) =>
  languages.map(({ locale }) => locale).filter((locale) => isNewApp || !Object.hasOwn(known, locale))

/**
 * Chooses the language and its direction, and loads the texts. Those that the app has something in place of come `later`,
 * when the network is free, and change what is drawn already.
 */
export async function loadLanguages({ still }: Start, hasRestarted: boolean, later: Promise<unknown>) {
  const version = readableVersion()
  const isNewApp = compareVersions(version, AppCache.get('KEY_APP_BUILD_VERSION'))
  const isOffered = chooseLanguage(AppCache.get('KEY_Locale'), offeredLanguages()) !== undefined
  // Only the answer with the list names the default.
  const asked = isNewApp || !isOffered ? loadLanguageList() : undefined
  const list = asked && (await still(inTime(asked)))

  const language = chooseLanguage(AppCache.get('KEY_Locale'), offeredLanguages(), list?.fallback)
  if (language) {
    AppCache.set({ KEY_Locale: language.locale })
    const rightToLeft = language.rtlLayout === 'true'
    // A phone that doesn't turn its layout would restart for ever.
    if (rightToLeft !== isRightToLeft() && !hasRestarted) await changeDirection(rightToLeft)
  }

  const missing = missingTexts(offeredLanguages(), AppCache.get('KEY_LANGUAGES_JSON'), isNewApp)
  const needed = missing.filter((locale) => locale === language?.locale && !hasTextsIn(locale))
  const loading = loadTexts(needed)
  const others = later.then(() => loadTexts(missing.filter((locale) => !needed.includes(locale))))
  // A list that comes late counts, too: where the network is always slow, each start would ask for all texts again.
  const noted = Promise.all([asked, loading, others]).then((areLoaded) => {
    if (areLoaded.every(Boolean)) AppCache.set({ KEY_APP_BUILD_VERSION: version })
  })
  quietly('Texts are missing', noted)
  await inTime(loading)
}
