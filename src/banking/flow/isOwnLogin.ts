import { isObjectEmpty, readOwn } from '@/core/values/objects'
import { subscriberNumber } from '@/forms/page/subscriberNumber'
import type { ApiCallOptions } from '@/network/callAPI'

/** The bank knows people by their mobile numbers, and the user by the name that they log in with. */
const peopleIn = (sent: unknown, user: string) =>
  Array.from(JSON.stringify(sent ?? null).matchAll(/"([^"]+)"/g), ([, text = '']) => text).filter(
    (text) => text === user || subscriberNumber(text) !== undefined,
  )

/**
 * Whether the login in the answer to this call is that of the logged-in user, such as a renewed one. If not, it belongs to
 * the app itself, or to a friend who is being registered. A call that names nobody speaks for the user if it goes out with
 * their login, and the service has named nobody else before.
 */
export function isOwnLogin({ request, headers, accessToken }: ApiCallOptions, before: unknown, user: string) {
  if (readOwn(readOwn(request, 'data'), 'grantType') === 'client_credentials') return false
  const isUser = (name: string) => name === user || subscriberNumber(name) === subscriberNumber(user)
  const named = peopleIn(request, user)
  if (named.length > 0) return named.every(isUser)
  return isObjectEmpty(headers) && !accessToken && peopleIn(before, user).every(isUser)
}
