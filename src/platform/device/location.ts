import * as Location from 'expo-location'
import { logger } from '@/core/log/logger'
import { within } from '../app/timeLimit'

/** In degrees. */
type Position = Readonly<{ latitude: number; longitude: number }>
type LatestLocation = Readonly<{
  status: 'granted' | 'denied'
  /** Missing if the user refused, or if the place wasn't found in time. */
  location?: Position
}>

export const LocationService = {
  /** Asks the user if need be. `limit`, in milliseconds, counts for the question and the search together. */
  async getLatestLocation(limit = 60_000): Promise<LatestLocation> {
    let status: LatestLocation['status'] = 'denied'
    const find = async () => {
      const { granted } = await Location.requestForegroundPermissionsAsync()
      if (!granted) return undefined
      status = 'granted'
      return Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High })
    }
    try {
      const found = await within(limit, find())
      return { status, location: found?.coords }
    } catch (error) {
      logger('The place is not known', String(error))
      return { status: 'denied' }
    }
  },
}
