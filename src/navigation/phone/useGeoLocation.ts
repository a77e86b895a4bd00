import { useEffect, useState } from 'react'
import { LocationService } from '@/platform/device/location'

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
