import { useIsFocused } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'
import { drawer } from '@/navigation/drawer'
import { overlays } from '@/navigation/overlays/overlayStack'
import { useValue } from '@/navigation/value'

/** Whether nothing covers the home screen. The notice and the walkthrough wait for it, so that only one of them opens. */
export function useIsClear() {
  const isFront = useIsFocused()
  const hasMenu = useValue(drawer)
  const isCovered = useSyncExternalStore(overlays.onChange, () => overlays.get().length > 0)
  return isFront && !hasMenu && !isCovered
}
