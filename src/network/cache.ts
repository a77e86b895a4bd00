import { deepFreeze } from '@/core/values/freeze'
import { isRecord } from '@/core/values/objects'
import { getAuthorizationToken } from '@/platform/app/build'
import { isSuccess } from './answer'
import type { ServerCall } from './call'
import { isCacheable } from './categories'
import { context } from './context'
import { ApiEndpoints } from './endpoints'
import type { ApiResponse } from './types'

/** Parts of the site settings that the app never reads. They would fill the phone's storage. */
const UNREAD = ['general', 'image', 'local', 'seo', 'social', 'server', 'chatscript']

const without = (record: Record<string, unknown>, names: readonly string[]) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name)))

function reduced(path: string, answer: ApiResponse): ApiResponse {
  const { data } = answer
  if (!path.includes(ApiEndpoints.getSiteSettingBySiteId) || !isRecord(data)) return answer
  const { siteSetting } = data
  const smaller = isRecord(siteSetting) ? { siteSetting: without(siteSetting, UNREAD) } : {}
  return { ...answer, data: { ...without(data, ['header']), ...smaller } }
}

/**
 * Whether the browser and the phone may store the answer, if the bank allows it: only if it is the same for all users.
 * With a user's token, or their identifier in the path, it is personal, even below "cms/".
 */
export function isForEverybody({ method, path }: ServerCall, authorization: string | null) {
  const { userIdentifier } = context()
  const hasNoUserToken = !authorization || authorization === getAuthorizationToken()
  return (
    method === 'GET' && path.startsWith('cms/') && hasNoUserToken && !(userIdentifier && path.includes(userIdentifier))
  )
}

/** Counts how often the bank has announced that stored answers are out of date. */
let edition = 0
export const cacheEdition = () => edition
export const beginEdition = () => void (edition += 1)

export function storedAnswer({ method, path }: ServerCall): ApiResponse | undefined {
  const stored = method === 'GET' && isCacheable(path) ? context().cached(path) : undefined
  try {
    return stored === undefined ? undefined : deepFreeze(JSON.parse(stored) as ApiResponse)
  } catch {
    return undefined // unreadable: the app asks the bank, and its answer replaces the text
  }
}

/**
 * Stores a successful answer if its path is cacheable, or else removes an older one. Returns the caller's answer. If
 * the edition has changed since the request, the answer may be out of date, and isn't stored.
 */
export function keepAnswer({ method, path }: ServerCall, answer: ApiResponse, requestEdition: number) {
  if (method !== 'GET' || !isSuccess(answer)) return answer
  if (isCacheable(path)) {
    const kept = reduced(path, answer)
    if (requestEdition === edition) context().cache(path, JSON.stringify(kept))
    return kept
  }
  if (context().cached(path) !== undefined) context().cache(path, undefined)
  return answer
}
