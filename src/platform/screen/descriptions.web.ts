import type * as phone from './descriptions'

export const hasDescriptions: typeof phone.hasDescriptions = true
