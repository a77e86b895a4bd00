import { useCallback, useEffect, useState } from 'react'
import { ensurePermission } from '@/navigation/phone/permissions'
import { LocationService } from '@/platform/device/location'
import type { MapPoint } from '@/platform/views/map'
import { AppCache } from '@/store/preferences'

type Found = Readonly<{ status: 'loading' } | { status: 'missing' } | { status: 'found'; position: MapPoint }>

/** The user's position, if they allow the app to use it. */
export function usePosition() {
  const [attempt, setAttempt] = useState(0)
  const [found, setFound] = useState<Found & { attempt: number }>()
  useEffect(() => {
    let isOutdated = false
    void LocationService.getLatestLocation().then(({ location }) => {
      if (isOutdated) return
      if (!location) return setFound({ attempt, status: 'missing' })
      const { latitude, longitude } = location
      AppCache.set({ Key_Latitude: latitude, Key_Longitude: longitude })
      setFound({ attempt, status: 'found', position: { latitude, longitude } })
    })
    return () => {
      isOutdated = true
    }
  }, [attempt])
  const locate = useCallback(() => setAttempt((count) => count + 1), [])
  /** If the phone no longer asks for the permission, this leads the user to its settings. */
  const askAgain = async () => {
    if (await ensurePermission('Location')) locate()
  }
  const current: Found = found?.attempt === attempt ? found : { status: 'loading' }
  return { ...current, locate, askAgain }
}
