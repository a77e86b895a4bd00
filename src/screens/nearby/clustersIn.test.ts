import { expect, test } from 'vitest'
import { clustersIn, regionAt } from './clustersIn'
import type { NearbyPlace } from './placesNear'

const WIDTH = 390
const place = (latitude: number, longitude: number, distance: number): NearbyPlace => ({
  latitude,
  longitude,
  distance,
  name: `${distance}`,
  category: '',
  away: '',
})
const regionOf = (delta: number) => ({
  latitude: 16.8,
  longitude: 96.15,
  latitudeDelta: 2 * delta,
  longitudeDelta: delta,
})

test('two thousand places become 150 markers at most, however close they are, and none is lost', () => {
  const spread = (reach: number) =>
    Array.from({ length: 2000 }, (_, index) => {
      const [turn, far] = [index * 2.4, reach * Math.sqrt(index / 2000)]
      return place(16.8 + far * Math.cos(turn), 96.15 + far * Math.sin(turn), index)
    })
  for (const reach of [0.08, 0.001, 0]) {
    const places = spread(reach)
    for (const delta of [40, 1, 0.2, 0.05, 0.01, 0.002, 0.0005]) {
      const spots = clustersIn(places, regionOf(delta), WIDTH)
      expect(spots.length).toBeLessThanOrEqual(150)
    }
    const all = clustersIn(places, regionOf(0.2), WIDTH)
    expect(all.reduce((sum, { count }) => sum + count, 0)).toBe(2000)
  }
})

test('a cluster has the position in the list and the name of its nearest place, and a press separates its places', () => {
  const places = [place(16.8, 96.15, 1), place(16.8001, 96.15, 2), place(16.9, 96.2, 3)]
  const [both, other] = clustersIn(places, regionOf(0.3), WIDTH)
  expect(both).toMatchObject({ count: 2, place: { name: '1' } })
  expect(other).toMatchObject({ count: 1, place: { name: '3' } })
  const separated = clustersIn(places, regionAt(both!, WIDTH), WIDTH)
  expect(separated.map(({ count, place: { name } }) => [count, name])).toEqual([
    [1, '1'],
    [1, '2'],
  ])
})
