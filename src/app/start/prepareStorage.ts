import { logger } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { BuildOptions, flavour } from '@/platform/app/build'
import { storage } from '@/platform/storage/plainStorage'
import { AppCache } from '@/store/preferences'
import { SecureStore } from '@/store/secureStore'

const KEY = 'startedAs'

/**
 * Some phones keep an app's secrets when it is removed, and a new build may be for another bank. The settings begin
 * anew by themselves; the secrets of an earlier installation, or of the other bank, go here. So do those of a forgotten
 * user, if the app ended before it had removed them all.
 */
export async function prepareStorage() {
  const { WebServiceUrl, SocketURL } = BuildOptions.url
  const present = [flavour, WebServiceUrl, SocketURL].join(' ')
  const last = await storage.get(KEY).catch((error) => logger('The last start is not known', String(error)))
  if (last === present && !AppCache.get('KEY_IS_USER_FORGOTTEN')) return
  await SecureStore.clear()
  quietly('The start is not noted', storage.set(KEY, present))
}
