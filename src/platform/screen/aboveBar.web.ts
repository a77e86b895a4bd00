import type * as phone from './aboveBar'

export const aboveBar: typeof phone.aboveBar = (height) => ({ scrollPaddingBottom: height }) as object
