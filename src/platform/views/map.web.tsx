import type * as phone from './map'

export const LEAST_ZOOM: typeof phone.LEAST_ZOOM = 3

/** Browsers have none. */
export const PhoneMap: typeof phone.PhoneMap = undefined
