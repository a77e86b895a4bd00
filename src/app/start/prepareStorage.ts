import { logger } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { BuildOptions, flavour } from '@/platform/app/build'
import { storage } from '@/platform/storage/plainStorage'
import { AppCache } from '@/store/preferences'
import { SecureStore } from '@/store/secureStore'

const KEY = 'startedAs'

/**
 * Deletes the secrets of an earlier installation, which some phones keep, and of a build for another bank. Also deletes
 * those of the last user, if the app ended before it had removed them all. The settings reset themselves.
 */
export async function prepareStorage() {
  const { WebServiceUrl, SocketURL } = BuildOptions.url
  const present = [flavour, WebServiceUrl, SocketURL].join(' ')
  const last = await storage.get(KEY).catch((error) => logger('The last start is not known', String(error)))
  if (last === present && !AppCache.get('KEY_IS_USER_FORGOTTEN')) return
  await SecureStore.clear()
  quietly('The start is not noted', storage.set(KEY, present))
}
