import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { AppCache, usePreference } from '../store/preferences'

type Due = 'Key_RefreshBalance' | 'Key_RefreshRecentTransaction' | 'Key_RefreshNotification'

/** Runs once after something has made the named data old, as soon as the screen is in front. */
export function useRefresh(due: Due, refresh: () => void) {
  const isFront = useIsFocused()
  const isDue = usePreference(due)
  const newest = useEffectEvent(refresh)
  useEffect(() => {
    if (!isFront || !isDue) return
    AppCache.set({ [due]: false })
    newest()
  }, [due, isFront, isDue])
}
