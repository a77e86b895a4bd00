import type { AskPermission } from './permissions'

/** Browsers ask by themselves when the page first uses the camera, for example. */
export const readPermission: AskPermission = async () => 'granted'
export const requestPermission = readPermission
