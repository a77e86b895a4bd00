import { logger } from '@/core/log/logger'
import type * as phone from './location'

/** In milliseconds. A browser doesn't count the time in which the user reads its question. */
const SEARCH_TIME = 60_000

export const LocationService: typeof phone.LocationService = {
  getLatestLocation: () =>
    new Promise((resolve) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ status: 'granted', location: coords }),
        (error) => {
          logger('The place is not known', error.message)
          resolve({ status: error.code === error.TIMEOUT ? 'granted' : 'denied' })
        },
        // Else it would tell where the user was when first asked.
        { enableHighAccuracy: true, maximumAge: 0, timeout: SEARCH_TIME },
      )
    }),
}
