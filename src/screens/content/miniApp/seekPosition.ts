import { within } from '@/platform/app/timeLimit'
import { LocationService } from '@/platform/device/location'

/** How long a page waits for the phone's place, and for the user's consent, in milliseconds. */
const PATIENCE = 5000

/** Looks for the place while the page loads. What it gives is 0 and 0 as long as the place isn't known. */
export function seekPosition() {
  let position = { latitude: 0, longitude: 0 }
  const search = LocationService.getLatestLocation().then(({ location }) => {
    if (location) position = { latitude: location.latitude, longitude: location.longitude }
  })
  const end = within(PATIENCE, search)
  return async () => {
    await end
    return position
  }
}
