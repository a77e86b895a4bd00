import type * as phone from './keptNowhere'

/** With one header more, a browser would first ask the bank whether it may send it. */
export const keptNowhere: typeof phone.keptNowhere = (headers) => ({ headers, cache: 'no-store' })
