import * as Location from 'expo-location'
import { Platform } from 'react-native'
import { logger } from '@/core/log/logger'
import { within } from '../app/timeLimit'

/** In degrees. */
type Position = Readonly<{ latitude: number; longitude: number }>
type LatestLocation = Readonly<{
  status: 'granted' | 'denied'
  /** Missing if the user refused, or if the place wasn't found in time. */
  location?: Position
}>

/** Browsers would tell where the user was when first asked. The package hands this on, though its types don't know it. */
const FRESH = Platform.OS === 'web' ? { maximumAge: 0 } : {}

export const LocationService = {
  /** Asks the user if need be. `limit`, in milliseconds, counts for the question and the search together. */
  async getLatestLocation(limit = 60_000): Promise<LatestLocation> {
    let status: LatestLocation['status'] = 'denied'
    const find = async () => {
      const { granted } = await Location.requestForegroundPermissionsAsync()
      if (!granted) return undefined
      status = 'granted'
      return Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High, ...FRESH })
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
