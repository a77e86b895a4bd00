import { useEffect, useState } from 'react'
import { isRecord } from '@/core/values/objects'
import { LocationService } from '@/platform/device/location'

/** Whether one of the bank's pages reads the user's location, by either of its names. */
export const usesLocation = (layout: unknown) =>
  isRecord(layout) && /geoLocation|latestLocation/.test(JSON.stringify(layout))

/** Latitude and longitude with a blank between them; nothing while the phone searches for them. */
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
