import type * as phone from './forgetPictures'

/** A browser holds them in memory, and nobody else gets their addresses. */
export const forgetPictures: typeof phone.forgetPictures = async () => {}
