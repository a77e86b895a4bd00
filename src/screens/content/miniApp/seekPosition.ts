import { within } from '@/platform/app/timeLimit'
import { LocationService } from '@/platform/device/location'

/** How long a reply waits for the user's permission and the phone's location, in milliseconds. */
const TIME_LIMIT = 5000

/** Locates the phone while the page loads. The returned function gives 0 and 0 if that takes too long or fails. */
export function seekPosition() {
  let position = { latitude: 0, longitude: 0 }
  const search = LocationService.getLatestLocation().then(({ location }) => {
    if (location) position = { latitude: location.latitude, longitude: location.longitude }
  })
  const end = within(TIME_LIMIT, search)
  return async () => {
    await end
    return position
  }
}
