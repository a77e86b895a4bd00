import type * as phone from './forgetFiles'

/** A browser holds them in memory, and nobody else gets their addresses. */
export const forgetFiles: typeof phone.forgetFiles = async () => {}
