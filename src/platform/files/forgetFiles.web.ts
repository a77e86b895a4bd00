import type * as phone from './forgetFiles'

/** Browsers keep these files in memory, where no other page can read them. */
export const forgetFiles: typeof phone.forgetFiles = async () => {}
