/**
 * Sets whether `fetch` may cache the answer. If so, it still asks the bank each time whether the answer has changed. If
 * not, it stores nothing, whatever the bank allows. Phones only read the header. With "no-cache" instead of
 * "max-age=0", Android's client would download the whole answer again.
 */
export function cacheOptions(headers: Headers, mayCache: boolean): RequestInit {
  headers.set('Cache-Control', mayCache ? 'max-age=0' : 'no-store')
  return { headers }
}
