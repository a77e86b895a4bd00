import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { RefreshCounter } from '@/store/refreshCounters'
import { usePreference } from '@/store/preferences'

/**
 * Calls `refresh` when the user sees data that has changed since it was loaded: once, however often it has changed.
 * Pass `isVisible` for a part that can be hidden while its screen is in front.
 */
export function useRefresh(data: RefreshCounter, refresh: () => void, isVisible = true) {
  const isFront = useIsFocused() && isVisible
  const changes = usePreference(data)
  // Data is new when it is first shown.
  const known = useRef(changes)
  const newest = useEffectEvent(refresh)
  useEffect(() => {
    // A logout resets the counter. After it, this must not send a request.
    if (!isFront || changes <= known.current) return
    known.current = changes
    newest()
  }, [isFront, changes])
}
