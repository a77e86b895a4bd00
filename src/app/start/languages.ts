import { getValueUsingKey } from '../../core/paths'
import { parseArray, readOwn } from '../../core/values'
import { compareVersions } from '../../core/versions'
import { entryFor, sameLanguage } from '../../localisation/strings'
import type { TranslationTable } from '../../localisation/strings'
import { builtInTexts } from '../../localisation/tables'
import { callAPI } from '../../network/callAPI'
import { ApiEndpoints } from '../../network/endpoints'
import { judge } from '../../network/judge'
import { readableVersion } from '../../platform/device'
import { isRightToLeft } from '../../platform/direction'
import { AppCache } from '../../store/preferences'
import { changeDirection } from '../../store/restart'
import { run } from '../../store/run'

/** `rtlLayout` is the text "true" for a language that is written from right to left. */
type Language = Readonly<{ locale: string; rtlLayout?: unknown }>

const isLanguage = (entry: unknown): entry is Language => typeof readOwn(entry, 'locale') === 'string'
const offered = () => AppCache.get('KEY_LANGUAGES').filter(isLanguage)

/** The user's own language, if the bank offers it; else the bank's default. */
export const chooseLanguage = (own: string, languages: readonly Language[], fallback?: unknown) =>
  languages.find(({ locale }) => sameLanguage(locale, own)) ?? (isLanguage(fallback) ? fallback : undefined)

/** Texts that are known stay, unless the app is new: it may need others. */
export const missingTexts = (languages: readonly Language[], known: object, isNewApp: boolean) =>
  languages.map(({ locale }) => locale).filter((locale) => isNewApp || !Object.hasOwn(known, locale))

/** Gives the bank's default language. */
async function loadList() {
  const answer = await run('GET_LANGUAGES')
  if (!judge(answer, { isList: true }).accepted) return undefined
  AppCache.set({ KEY_LANGUAGES: parseArray(getValueUsingKey('data.language', answer)) })
  return getValueUsingKey('data.defaultlanguage', answer)
}

/** Stored in one go, because each change draws all texts anew. Tells whether the bank gave all of them. */
async function loadTexts(locales: readonly string[]) {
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
  return answers.every((answer) => answer.length > 0)
}

const canSpeak = (language: string) =>
  [builtInTexts, AppCache.get('KEY_LANGUAGES_JSON')].some((tables) => entryFor<object>(tables, language))

/**
 * Chooses the language and its direction, and loads the texts. Nobody waits for texts that the app has something in
 * place of: they change when they have come.
 */
export async function loadLanguages(hasRestarted: boolean) {
  const version = readableVersion()
  const isNewApp = compareVersions(version, AppCache.get('KEY_APP_BUILD_VERSION'))
  const fallback = isNewApp || offered().length === 0 ? await loadList() : undefined

  const language = chooseLanguage(AppCache.get('KEY_Locale'), offered(), fallback)
  if (language) {
    AppCache.set({ KEY_Locale: language.locale })
    const rightToLeft = language.rtlLayout === 'true'
    // A phone that doesn't turn its layout would restart for ever.
    if (rightToLeft !== isRightToLeft() && !hasRestarted) await changeDirection(rightToLeft)
  }

  const missing = missingTexts(offered(), AppCache.get('KEY_LANGUAGES_JSON'), isNewApp)
  const isOwn = (locale: string) => locale === language?.locale
  const own = loadTexts(missing.filter(isOwn))
  const others = loadTexts(missing.filter((locale) => !isOwn(locale)))
  void Promise.all([own, others]).then((areLoaded) => {
    if (areLoaded.every(Boolean)) AppCache.set({ KEY_APP_BUILD_VERSION: version })
  })
  if (!canSpeak(AppCache.get('KEY_Locale'))) await own
}

/** The bank has changed them. The user keeps the language, and nothing restarts. */
export async function reloadLanguages() {
  await loadList()
  await loadTexts(offered().map(({ locale }) => locale))
}
