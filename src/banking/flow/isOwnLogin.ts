import { asText } from '@/core/values/convert'
import { isObjectEmpty, readOwn } from '@/core/values/objects'
import { subscriberNumber } from '@/forms/page/subscriberNumber'
import type { ApiCallOptions } from '@/network/callAPI'

/** Fields may show the beginning of a mobile number as a prefix, and send only the rest. */
const hiddenStarts = ['', '0', '09']

/** The bank knows people by their mobile numbers, and the user by the name that they log in with. */
function personIn(text: string, name: string, user: string) {
  if (text === user) return user
  const starts = /mobile|user/i.test(name) ? hiddenStarts : ['']
  return starts.map((start) => subscriberNumber(start + text)).find((number) => number !== undefined)
}

/** All that are named in what is sent, however deep. */
const peopleIn = (sent: unknown, user: string): readonly string[] =>
  Object.entries(sent ?? {}).flatMap(([name, value]) =>
    typeof value === 'object' ? peopleIn(value, user) : (personIn(asText(value), name, user) ?? []),
  )

/**
 * Whether the login in the answer to this call is that of the logged-in user, such as a renewed one. If not, it belongs to
 * the app itself, or to a friend who is being registered. A call that names nobody speaks for the user if it goes out with
 * their login, and the service has named nobody else before.
 */
export function isOwnLogin({ request, headers, accessToken }: ApiCallOptions, before: unknown, user: string) {
  if (readOwn(readOwn(request, 'data'), 'grantType') === 'client_credentials') return false
  const isUser = (person: string) => person === user || person === subscriberNumber(user)
  const named = peopleIn(request, user)
  if (named.length > 0) return named.every(isUser)
  return isObjectEmpty(headers) && !accessToken && peopleIn(before, user).every(isUser)
}
