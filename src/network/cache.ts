import { deepFreeze } from '@/core/values/freeze'
import { isRecord } from '@/core/values/objects'
import { getAuthorizationToken } from '@/platform/app/build'
import { isSuccess } from './answer'
import type { ServerCall } from './call'
import { isCacheable } from './categories'
import { context } from './context'
import { ApiEndpoints } from './endpoints'
import type { ApiResponse } from './types'

/** Parts of the site settings that the app never reads, and that would fill the phone's storage. */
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
 * Whether browser and phone may keep the answer, if the bank lets them: it is the same for everybody. What takes a user's
 * token, or names the user, is their own, even below "cms/".
 */
export function isForEverybody({ method, path }: ServerCall, authorization: string | null) {
  const { userIdentifier } = context()
  const isProofOfNobody = !authorization || authorization === getAuthorizationToken()
  return (
    method === 'GET' && path.startsWith('cms/') && isProofOfNobody && !(userIdentifier && path.includes(userIdentifier))
  )
}

/** Counts how often the bank has said that kept answers are out of date. */
let edition = 0
export const cacheEdition = () => edition
export const beginEdition = () => void (edition += 1)

export function storedAnswer({ method, path }: ServerCall): ApiResponse | undefined {
  const stored = method === 'GET' && isCacheable(path) ? context().cached(path) : undefined
  try {
    return stored === undefined ? undefined : deepFreeze(JSON.parse(stored) as ApiResponse)
  } catch {
    return undefined // unreadable: the bank is asked anew, and its answer takes the place of the text
  }
}

/**
 * Stores or drops a successful answer, as its path asks for, and returns what the caller gets. One that was asked for in an
 * older edition may be the old page, and isn't stored.
 */
export function keepAnswer({ method, path }: ServerCall, answer: ApiResponse, asked: number) {
  if (method !== 'GET' || !isSuccess(answer)) return answer
  if (isCacheable(path)) {
    const kept = reduced(path, answer)
    if (asked === edition) context().cache(path, JSON.stringify(kept))
    return kept
  }
  if (context().cached(path) !== undefined) context().cache(path, undefined)
  return answer
}
