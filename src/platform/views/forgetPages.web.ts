import type * as phone from './forgetPages'

/** No page may touch what another site keeps in the browser. */
export const forgetPages: typeof phone.forgetPages = async () => {}
