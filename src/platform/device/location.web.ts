import { logger } from '@/core/log/logger'
import { within } from '../app/timeLimit'
import type * as phone from './location'

/** In milliseconds. Browsers don't count the time before the user answers the permission dialog. */
const SEARCH_TIME = 60_000

/** For the dialog and the search, in milliseconds. Some browsers hide the dialog, so that it is never answered. */
const TOTAL_TIME = 120_000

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
        { enableHighAccuracy: true, maximumAge: 0, timeout: SEARCH_TIME },
      )
    })
    return (await within(TOTAL_TIME, search)) ?? { status: 'denied' }
  },
}
