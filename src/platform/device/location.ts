import * as Location from 'expo-location'
import { logger } from '@/core/log/logger'
import { within } from '../app/timeLimit'

/** In degrees. */
type Position = Readonly<{ latitude: number; longitude: number }>
type LatestLocation = Readonly<{
  status: 'granted' | 'denied'
  /** Missing if the user refused, or if the phone didn't find it in time. */
  location?: Position
}>

/** In milliseconds. The search begins after the user has allowed it, which may take a while. */
const SEARCH_TIME = 60_000

export const LocationService = {
  /** Asks the user for the permission if necessary. */
  async getLatestLocation(): Promise<LatestLocation> {
    try {
      const { granted } = await Location.requestForegroundPermissionsAsync()
      if (!granted) return { status: 'denied' }
      const found = await within(SEARCH_TIME, Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High }))
      return { status: 'granted', location: found?.coords }
    } catch (error) {
      logger('The place is not known', String(error))
      return { status: 'denied' }
    }
  },
}
