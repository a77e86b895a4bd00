import { useIsFocused } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'
import { drawer } from '@/navigation/drawer'
import { overlays } from '@/navigation/overlays/overlayStack'
import { useValue } from '@/navigation/value'

/** Whether the user sees the home screen alone. What has time waits for that, so that one thing comes after another. */
export function useIsClear() {
  const isFront = useIsFocused()
  const hasMenu = useValue(drawer)
  const isCovered = useSyncExternalStore(overlays.onChange, () => overlays.get().length > 0)
  return isFront && !hasMenu && !isCovered
}
