import { getValueUsingKey } from '@/core/values/paths'
import { latest } from '@/core/values/latest'
import { parseArray, readOwn } from '@/core/values/objects'
import { entryFor, sameLanguage } from '@/localisation/strings'
import type { TranslationTable } from '@/localisation/strings'
import { builtInTexts } from '@/localisation/tables'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { readableVersion } from '@/platform/device/deviceInfo'
import { isRightToLeft } from '@/platform/screen/direction'
import { isLasting } from '@/platform/storage/secureStore'
import { AppCache, usePreference } from './preferences'
import { changeDirection } from './restart'
import { run } from './run'

/** `rtlLayout` is the text "true" for a language that is written from right to left. */
export type LanguageEntry = Readonly<{ locale: string; name?: unknown; rtlLayout?: unknown }>

export const isLanguage = (entry: unknown): entry is LanguageEntry => typeof readOwn(entry, 'locale') === 'string'
export const offeredLanguages = () => AppCache.get('KEY_LANGUAGES').filter(isLanguage)
/** The same as a hook: on a weak network, the languages may arrive while a screen already shows them. */
export const useOfferedLanguages = () => usePreference('KEY_LANGUAGES').filter(isLanguage)

export const hasTextsIn = (language: string) =>
  [builtInTexts, AppCache.get('KEY_LANGUAGES_JSON')].some((tables) => entryFor<object>(tables, language))

/** The user's own language, if the bank offers it; else the bank's default. */
export const chooseLanguage = (own: string, languages: readonly LanguageEntry[], fallback?: unknown) =>
  languages.find(({ locale }) => sameLanguage(locale, own)) ?? (isLanguage(fallback) ? fallback : undefined)

/**
 * Loads the list of languages, and returns the user's language in it; `undefined` if the list can't be loaded. Even if it
 * comes long after the start, the app changes to that language at once: the bank has no pages in another one.
 */
export async function loadLanguageList() {
  const answer = await run('GET_LANGUAGES')
  if (!judge(answer, { isList: true }).accepted) return undefined
  AppCache.set({ KEY_LANGUAGES: parseArray(getValueUsingKey('data.language', answer)) })
  const fallback = getValueUsingKey('data.defaultlanguage', answer)
  const language = chooseLanguage(AppCache.get('KEY_Locale'), offeredLanguages(), fallback)
  // Another writing direction needs a restart, so it waits for the next start.
  if (language && (language.rtlLayout === 'true') === isRightToLeft()) AppCache.set({ KEY_Locale: language.locale })
  return { language }
}

/** All texts that are still loading. */
let pendingTexts: Promise<unknown> = Promise.resolve()

/**
 * Loads the texts of these languages. Returns false if one of them still has old texts. A language without any texts
 * doesn't count: the bank may have none either, and each start asks for it again.
 */
export function loadTexts(locales: readonly string[]) {
  const loading = askTexts(locales)
  pendingTexts = Promise.all([pendingTexts, loading])
  return loading
}

/** Stores all texts at once, because each change redraws all screens. */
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
 * Loads all languages again after the bank has changed them. The bank announces that only once, so until all of them
 * have loaded, each start loads them as after an update of the app.
 */
export const reloadLanguages = latest(async () => {
  AppCache.set({ KEY_APP_BUILD_VERSION: '' })
  const list = await loadLanguageList()
  const areLoaded = await loadTexts(offeredLanguages().map(({ locale }) => locale))
  if (list && areLoaded) AppCache.set({ KEY_APP_BUILD_VERSION: readableVersion() })
})

/** Loads the texts that couldn't be loaded at the start, and no others. Each login calls this. */
export async function completeLanguages() {
  await pendingTexts
  const languages = offeredLanguages().map(({ locale }) => locale)
  if (languages.length === 0) return reloadLanguages()
  const known = AppCache.get('KEY_LANGUAGES_JSON')
  await loadTexts(languages.filter((locale) => !Object.hasOwn(known, locale)))
}

/** Saves the language in the user's account at the bank, and returns the bank's answer. */
export async function saveAccountLanguage(userIdentifier: string, preferredLanguage: string) {
  const answer = await callAPI({
    url: ApiEndpoints.updatelanguagepreference,
    method: 'POST',
    request: { data: { userIdentifier, preferredLanguage } },
    changes: false,
  })
  // The stored account still has the old language.
  if (judge(answer).accepted) AppCache.set({ KEY_PRE_LOGIN_LANGUAGE_CHANGE: false, KEY_LAST_GETUSERDETAIL_DATA: null })
  return answer
}

/**
 * Changes the app's language, and restarts the app. Returns false if there are no texts in it. A choice before the login is
 * sent to the bank after the login. With `keepsRunning`, only another writing direction needs the restart, as in browsers
 * that would forget the login.
 */
export async function applyLanguage(
  { locale, rtlLayout }: LanguageEntry,
  { beforeLogin, keepsRunning = false }: Readonly<{ beforeLogin: boolean; keepsRunning?: boolean }>,
) {
  if (!hasTextsIn(locale)) return false
  AppCache.set({ KEY_Locale: locale, ...(beforeLogin && { KEY_PRE_LOGIN_LANGUAGE_CHANGE: true }) })
  const rightToLeft = rtlLayout === 'true'
  if ((isLasting && !keepsRunning) || rightToLeft !== isRightToLeft()) await changeDirection(rightToLeft)
  return true
}
