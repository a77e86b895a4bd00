import type * as phone from './forgetPages'

/** In browsers, a page can't delete the data of other sites. */
export const forgetPages: typeof phone.forgetPages = async () => {}
