import { useEffect, useState } from 'react'
import { isRecord } from '@/core/values/objects'
import { LocationService } from '@/platform/device/location'

/** Whether a page of the bank's reads the user's place, by either of its names. */
export const usesLocation = (layout: unknown) =>
  isRecord(layout) && /geoLocation|latestLocation/.test(JSON.stringify(layout))

/** Latitude and longitude with a blank between them; nothing while they are searched for. */
export function useGeoLocation(isNeeded: boolean): string | undefined {
  const [found, setFound] = useState<string>()
  useEffect(() => {
    if (!isNeeded) return
    void LocationService.getLatestLocation().then(({ location }) =>
      setFound(location ? `${location.latitude} ${location.longitude}` : '0 0'),
    )
  }, [isNeeded])
  return isNeeded ? found : ''
}
