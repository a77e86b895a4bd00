import type * as phone from './cacheOptions'

/** Sets no header, since browsers would have to ask the bank first whether they may send it. */
export const cacheOptions: typeof phone.cacheOptions = (headers, mayCache) => ({
  headers,
  cache: mayCache ? 'no-cache' : 'no-store',
})
