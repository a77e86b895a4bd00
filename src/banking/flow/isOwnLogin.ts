import { asText } from '@/core/values/convert'
import { isObjectEmpty, readOwn } from '@/core/values/objects'
import { subscriberNumber } from '@/forms/page/subscriberNumber'
import type { ApiCallOptions } from '@/network/callAPI'

/** A field may show the first digits of a mobile number as a fixed prefix, and send only the rest. */
const hiddenPrefixes = ['', '0', '09']

/** Returns the person that a text stands for, if any: the user by their login name, others by their mobile number. */
function readPerson(text: string, name: string, user: string) {
  if (text === user) return user
  const prefixes = /mobile|user/i.test(name) ? hiddenPrefixes : ['']
  return prefixes.map((start) => subscriberNumber(start + text)).find((number) => number !== undefined)
}

/** Finds all people in a request, at any depth. */
const peopleIn = (sent: unknown, user: string): readonly string[] =>
  Object.entries(sent ?? {}).flatMap(([name, value]) =>
    typeof value === 'object' ? peopleIn(value, user) : (readPerson(asText(value), name, user) ?? []),
  )

/**
 * Whether the login in the answer to this call belongs to the logged-in user, for example a renewed one. If not, it
 * belongs to the app, or to a friend who is being registered. If the call names no person, it counts as the user's own
 * when it is sent with their login and the service's earlier requests name no other person.
 */
export function isOwnLogin({ request, headers, accessToken }: ApiCallOptions, earlierRequests: unknown, user: string) {
  if (readOwn(readOwn(request, 'data'), 'grantType') === 'client_credentials') return false
  const isUser = (person: string) => person === user || person === subscriberNumber(user)
  const named = peopleIn(request, user)
  if (named.length > 0) return named.every(isUser)
  return isObjectEmpty(headers) && !accessToken && peopleIn(earlierRequests, user).every(isUser)
}
