import { logger } from '@/core/log/logger'
import { within } from '../app/timeLimit'
import type * as phone from './location'

/** In milliseconds. A browser doesn't count the time in which the user reads its question. */
const SEARCH_TIME = 60_000

/** For both, in milliseconds: some browsers hide the question, and nobody would ever answer it. */
const PATIENCE = 120_000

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
        // Else it would tell where the user was when first asked.
        { enableHighAccuracy: true, maximumAge: 0, timeout: SEARCH_TIME },
      )
    })
    return (await within(PATIENCE, search)) ?? { status: 'denied' }
  },
}
