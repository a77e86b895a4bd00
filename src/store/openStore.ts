import { configureLogger } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { loadWords } from '@/core/money/words'
import { strings } from '@/localisation/strings'
import { beginEdition } from '@/network/cache'
import { compareChanges, isCategoryKey } from '@/network/categories'
import { provideContext } from '@/network/context'
import { ActivitySocket } from '@/network/socket'
import { BuildOptions } from '@/platform/app/build'
import { keepAccount } from './account'
import { clearPrefetched } from './prefetch'
import { restore } from './persistence'
import { cipherSettings } from './payloadCipher'
import { AppCache } from './preferences'
import { getState, store } from './container'
import { mayBePushed } from './settings'
import { forgetSiteSettings } from './siteSettings'
import { getUserToken, isAppLogin } from './userToken'

/** Called if the stored languages or theme are out of date. */
type Outdated = (kind: 'languages' | 'theme') => void

/** Lets the lower floors read the settings, and restores the stored data. Call it once, before anything is drawn. */
export async function openStore(onOutdated: Outdated) {
  const maskedFields = () => AppCache.get('KEY_MASK_REQUEST_PARAM')
  configureLogger({ enabled: BuildOptions.enableLogger, maskedFields })
  provideContext(() => ({
    address: AppCache.get('KEY_WebServiceUrl'),
    socketAddress: AppCache.get('KEY_WebSocketUrl'),
    maskedFields: maskedFields(),
    cipher: cipherSettings(),
    userToken: getUserToken(),
    userIdentifier: (!isAppLogin() && AppCache.get('LOGINUSERNAME')) || undefined,
    cached: (path) => AppCache.getCache(path) as string | undefined,
    cache: (path, answer) => AppCache.setCache({ [path]: answer }),
  }))
  ActivitySocket.onChanges((changes, kind) => takeChanges(changes, kind, onOutdated))
  strings.onChange(() => quietly('Amounts have no words', loadWords(strings.getLanguage())))
  store.subscribe(applyTexts)
  store.subscribe(keepAccount)
  await restore()
  applyTexts()
}

const applyTexts = () => strings.use(AppCache.get('KEY_Locale'), AppCache.get('KEY_LANGUAGES_JSON'))

/** In characters of JSON. All settings are encrypted together, and a cheap phone needs seconds to encrypt a megabyte. */
const MAX_LENGTH = 1000

const isTaken = ([key, value]: readonly [string, unknown]) =>
  (mayBePushed(key) || isCategoryKey(key)) && JSON.stringify(value).length <= MAX_LENGTH

/** Stores the values that the bank has pushed, and removes the stored answers that are now out of date. */
function takeChanges(pushed: Readonly<Record<string, unknown>>, kind: 'push' | 'connect', onOutdated: Outdated) {
  const { preference, CacheReducer } = getState()
  const changes = Object.fromEntries(Object.entries(pushed).filter(isTaken))
  const { stored, outdated } = compareChanges(changes, kind, (key) => preference[key])
  store.dispatch({ type: 'SAVE_OBJECT_PREFERENCE', object: stored })
  if (outdated.length > 0) {
    beginEdition()
    clearPrefetched()
  }
  if (outdated.includes('sitesetting')) forgetSiteSettings()
  const outdatedKeys = Object.keys(CacheReducer).filter((key) => outdated.some((category) => key.includes(category)))
  AppCache.setCache(Object.fromEntries(outdatedKeys.map((key) => [key, undefined])))
  if (outdated.some((category) => category.startsWith('language'))) onOutdated('languages')
  if (outdated.includes('theme')) onOutdated('theme')
}
