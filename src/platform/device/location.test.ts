import * as Location from 'expo-location'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LocationService } from './location.ts'
import { LocationService as InBrowsers } from './location.web.ts'

vi.mock(import('expo-location'), { spy: true })
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const later = <Value>(seconds: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(() => resolve(value), 1000 * seconds))

const coords = { latitude: 16.8, longitude: 96.1 }

test.each([
  ['the user has taken long to allow it', 90, 30, coords],
  ['there is no signal', 1, 90, undefined],
])('the phone searches for its location for up to a minute when %s', async (_, asked, searched, location) => {
  vi.mocked(Location.requestForegroundPermissionsAsync).mockReturnValue(later(asked, { granted: true } as never))
  vi.mocked(Location.getCurrentPositionAsync).mockImplementation(() => later(searched, { coords } as never))
  const found = LocationService.getLatestLocation()
  await vi.advanceTimersByTimeAsync(120_000)
  expect(await found).toEqual({ status: 'granted', location })
})

test('in a browser, a question that nobody answers holds up a login for 20 seconds at most', async () => {
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => {} } })
  const found = InBrowsers.getLatestLocation()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(await found).toEqual({ status: 'denied' })
})
