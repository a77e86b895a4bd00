import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { AppCache, usePreference } from '@/store/preferences'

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

/** The same for a list of records. Several may stand on each other, and each of them is old. */
export function useRecordsRefresh(refresh: () => void) {
  const isFront = useIsFocused()
  const changes = usePreference('Key_RefreshRecords')
  const seen = useRef(changes)
  const newest = useEffectEvent(refresh)
  useEffect(() => {
    if (!isFront || seen.current === changes) return
    seen.current = changes
    newest()
  }, [isFront, changes])
}
