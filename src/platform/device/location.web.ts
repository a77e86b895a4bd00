import { logger } from '@/core/log/logger'
import { within } from '../app/timeLimit'
import type * as phone from './location'

/**
 * For the user's answer and the search, in milliseconds. A login on a new device waits for both, and a browser may hide its
 * question, or know no place.
 */
const TIME_LIMIT = 20_000

type Found = Awaited<ReturnType<typeof phone.LocationService.getLatestLocation>>

export const LocationService: typeof phone.LocationService = {
  async getLatestLocation() {
    if (!('geolocation' in navigator)) return { status: 'denied' }
    const search = new Promise<Found>((resolve) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ status: 'granted', location: coords }),
        (error) => {
          logger('The place is not known', error.message)
          resolve({ status: error.code === error.TIMEOUT ? 'granted' : 'denied' })
        },
        // An older position may be wrong by now.
        { enableHighAccuracy: true, maximumAge: 0, timeout: TIME_LIMIT },
      )
    })
    return (await within(TIME_LIMIT, search)) ?? { status: 'denied' }
  },
}
