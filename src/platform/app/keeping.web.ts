import type * as phone from './keeping'

/** With one header more, a browser would first ask the bank whether it may send it. */
export const keeping: typeof phone.keeping = (headers, mayKeep) => ({
  headers,
  cache: mayKeep ? 'no-cache' : 'no-store',
})
