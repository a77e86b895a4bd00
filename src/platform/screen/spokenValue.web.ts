import type * as phone from './spokenValue'

/** Browsers use the text in the field as its value, and allow no other one. */
export const spokenValue: typeof phone.spokenValue = () => ({})
