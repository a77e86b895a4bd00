import type * as phone from './spokenValue'

/** Browsers take the words in the field for its value, and allow no other. */
export const spokenValue: typeof phone.spokenValue = () => ({})
