/**
 * Whether `fetch` may keep the answer. If so, it asks the bank each time whether that is still the same; if not, it keeps it
 * nowhere, whatever the bank allows. Phones hear it by a header alone. With "no-cache" in place of "max-age=0", Android's
 * client would have all of the answer sent again.
 */
export function keeping(headers: Headers, mayKeep: boolean): RequestInit {
  headers.set('Cache-Control', mayKeep ? 'max-age=0' : 'no-store')
  return { headers }
}
