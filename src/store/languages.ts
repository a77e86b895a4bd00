import { getValueUsingKey } from '@/core/values/paths'
import { parseArray, readOwn } from '@/core/values/objects'
import { entryFor } from '@/localisation/strings'
import type { TranslationTable } from '@/localisation/strings'
import { builtInTexts } from '@/localisation/tables'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { readableVersion } from '@/platform/device/deviceInfo'
import { isRightToLeft } from '@/platform/screen/direction'
import { flush } from './persistence'
import { AppCache, usePreference } from './preferences'
import { changeDirection } from './restart'
import { run } from './run'

/** `rtlLayout` is the text "true" for a language that is written from right to left. */
export type LanguageEntry = Readonly<{ locale: string; name?: unknown; rtlLayout?: unknown }>

export const isLanguage = (entry: unknown): entry is LanguageEntry => typeof readOwn(entry, 'locale') === 'string'
export const offeredLanguages = () => AppCache.get('KEY_LANGUAGES').filter(isLanguage)
/** The same while drawing: on a weak network they come when the user looks for them already. */
export const useOfferedLanguages = () => usePreference('KEY_LANGUAGES').filter(isLanguage)

export const canSpeak = (language: string) =>
  [builtInTexts, AppCache.get('KEY_LANGUAGES_JSON')].some((tables) => entryFor<object>(tables, language))

/** Gives the bank's default language with the list, and nothing without it. */
export async function loadLanguageList() {
  const answer = await run('GET_LANGUAGES')
  if (!judge(answer, { isList: true }).accepted) return undefined
  AppCache.set({ KEY_LANGUAGES: parseArray(getValueUsingKey('data.language', answer)) })
  return { fallback: getValueUsingKey('data.defaultlanguage', answer) }
}

/** All texts that are on their way. */
let coming: Promise<unknown> = Promise.resolve()

/**
 * Tells whether no old texts are left of these languages. One that has none at all may have none at the bank either, and
 * each start asks for it by itself.
 */
export function loadTexts(locales: readonly string[]) {
  const loading = askTexts(locales)
  coming = Promise.all([coming, loading])
  return loading
}

/** Stored in one go, because each change draws all texts anew. */
async function askTexts(locales: readonly string[]) {
  const answers = await Promise.all(
    locales.map(async (locale) => {
      const answer = await callAPI({ url: ApiEndpoints.languageDataMobile + encodeURIComponent(locale) })
      return judge(answer, { isList: true }).accepted ? [[locale, answer.data as TranslationTable] as const] : []
    }),
  )
  const loaded = Object.fromEntries(answers.flat())
  if (Object.keys(loaded).length > 0) {
    AppCache.set({ KEY_LANGUAGES_JSON: { ...AppCache.get('KEY_LANGUAGES_JSON'), ...loaded } })
  }
  const known = AppCache.get('KEY_LANGUAGES_JSON')
  return locales.every((locale) => Object.hasOwn(loaded, locale) || !Object.hasOwn(known, locale))
}

/**
 * The bank has changed them. The user keeps the language, and nothing restarts. The bank tells it once, so until all of
 * them have come, each start asks for them as a new app does.
 */
export async function reloadLanguages() {
  AppCache.set({ KEY_APP_BUILD_VERSION: '' })
  const list = await loadLanguageList()
  const areLoaded = await loadTexts(offeredLanguages().map(({ locale }) => locale))
  if (list && areLoaded) AppCache.set({ KEY_APP_BUILD_VERSION: readableVersion() })
}

/** Asks again for what could not be had at the start, and for nothing else: each login does so. */
export async function completeLanguages() {
  await coming
  const languages = offeredLanguages().map(({ locale }) => locale)
  if (languages.length === 0) return reloadLanguages()
  const known = AppCache.get('KEY_LANGUAGES_JSON')
  await loadTexts(languages.filter((locale) => !Object.hasOwn(known, locale)))
}

/** Makes the language the account's own, and gives the bank's answer. */
export async function tellLanguage(userIdentifier: string, preferredLanguage: string) {
  const answer = await callAPI({
    url: ApiEndpoints.updatelanguagepreference,
    method: 'POST',
    request: { data: { userIdentifier, preferredLanguage } },
    changes: false,
  })
  // A kept account still has the old language.
  if (judge(answer).accepted) AppCache.set({ KEY_PRE_LOGIN_LANGUAGE_CHANGE: false, KEY_LAST_GETUSERDETAIL_DATA: null })
  return answer
}

/**
 * Speaks the language from now on; false if there are no texts in it. The layout can't turn in place, so another
 * direction restarts the app. The bank hears of a choice made before the login as soon as somebody has logged in.
 */
export async function applyLanguage(
  { locale, rtlLayout }: LanguageEntry,
  { beforeLogin }: Readonly<{ beforeLogin: boolean }>,
) {
  if (!canSpeak(locale)) return false
  AppCache.set({ KEY_Locale: locale, ...(beforeLogin && { KEY_PRE_LOGIN_LANGUAGE_CHANGE: true }) })
  await flush()
  const rightToLeft = rtlLayout === 'true'
  if (rightToLeft !== isRightToLeft()) await changeDirection(rightToLeft)
  return true
}
