import type * as phone from './clearOfBar'

/** A browser scrolls to what gets the focus, and would leave it under the bar. */
export const clearOfBar: typeof phone.clearOfBar = (height) => ({ scrollPaddingBottom: height }) as object
