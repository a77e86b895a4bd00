import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { RefreshCounter } from '@/store/moneyMoved'
import { usePreference } from '@/store/preferences'

/**
 * Runs as soon as the user sees data that has become old since it was last asked for: once, however often it changed
 * meanwhile. `isSeen` tells of a part that can be hidden while its screen is in front.
 */
export function useRefresh(data: RefreshCounter, refresh: () => void, isSeen = true) {
  const isFront = useIsFocused() && isSeen
  const changes = usePreference(data)
  // Whatever is drawn for the first time is new.
  const known = useRef(changes)
  const newest = useEffectEvent(refresh)
  useEffect(() => {
    // A logout begins to count anew, and nobody may ask any more.
    if (!isFront || changes <= known.current) return
    known.current = changes
    newest()
  }, [isFront, changes])
}
