import { useCallback, useEffect, useState } from 'react'
import { ensurePermission } from '@/navigation/phone/permissions'
import { LocationService } from '@/platform/device/location'
import type { MapPoint } from '@/platform/views/map'
import { AppCache } from '@/store/preferences'

type Found = Readonly<{ status: 'loading' } | { status: 'missing' } | { status: 'found'; position: MapPoint }>

/** Where the user is, as far as they let the app know. */
export function usePosition() {
  const [attempt, setAttempt] = useState(0)
  const [found, setFound] = useState<Found & { attempt: number }>()
  useEffect(() => {
    let isGone = false
    void LocationService.getLatestLocation().then(({ location }) => {
      if (isGone) return
      if (!location) return setFound({ attempt, status: 'missing' })
      const { latitude, longitude } = location
      AppCache.set({ Key_Latitude: latitude, Key_Longitude: longitude })
      setFound({ attempt, status: 'found', position: { latitude, longitude } })
    })
    return () => {
      isGone = true
    }
  }, [attempt])
  const locate = useCallback(() => setAttempt((count) => count + 1), [])
  /** A phone that no longer asks for its place leads to its settings. */
  const askAgain = async () => {
    if (await ensurePermission('Location')) locate()
  }
  const now: Found = found?.attempt === attempt ? found : { status: 'loading' }
  return { ...now, locate, askAgain }
}
