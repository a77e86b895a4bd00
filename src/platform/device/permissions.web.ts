import type { AskPermission } from './permissions'

/** A browser asks by itself, when the page first uses a thing. */
export const readPermission: AskPermission = async () => 'granted'
export const requestPermission = readPermission
