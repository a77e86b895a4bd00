import { useSyncExternalStore } from 'react'
import { overlays } from '../../navigation/overlays'

/** Whether nothing lies over the screen. What has time waits for that, so that a new user meets one thing after another. */
export const useIsClear = () => useSyncExternalStore(overlays.onChange, () => overlays.get().length === 0)
