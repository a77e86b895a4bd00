import { expect, test } from 'vitest'
import { drag, lookAt, placeOf, regionOf, zoom } from './projection'

const size = { width: 390, height: 600 }
const region = { latitude: 16.8, longitude: 96.15, latitudeDelta: 0.005, longitudeDelta: 0.005 }

test('the whole region is visible, whatever its shape', () => {
  for (const wide of [region, { ...region, latitudeDelta: 0.05 }, { ...region, latitude: -60, longitudeDelta: 3 }]) {
    const seen = regionOf(lookAt(wide, size), size)
    expect(seen.latitudeDelta).toBeGreaterThan(wide.latitudeDelta * 0.999)
    expect(seen.longitudeDelta).toBeGreaterThan(wide.longitudeDelta * 0.999)
  }
})

test('a dragged point follows the finger, at every zoom', () => {
  for (const look of [lookAt(region, size), zoom(lookAt(region, size), 1 / 64)]) {
    const before = placeOf({ latitude: 16.81, longitude: 96.14 }, look)
    const after = placeOf({ latitude: 16.81, longitude: 96.14 }, drag(look, 30, -70))
    expect(after.x - before.x).toBeCloseTo(30)
    expect(after.y - before.y).toBeCloseTo(-70)
  }
})

test('the map has a largest and a smallest zoom, and ends at the poles', () => {
  const look = lookAt(region, size)
  expect(zoom(look, 1e9).earth).toBe(256 * 2 ** 20)
  expect(zoom(look, 1e-9).earth).toBe(256 * 2 ** 3)
  expect(drag(zoom(look, 1e-9), 0, 1e6).latitude).toBeLessThan(86)
})
