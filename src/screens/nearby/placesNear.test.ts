import { beforeAll, expect, test } from 'vitest'
import { openStore } from '@/store/openStore'
import { placesNear } from './placesNear'

beforeAll(() => openStore(() => {}))

const here = { latitude: 16.8, longitude: 96.15 }
const answer = (LocationData: unknown) => ({
  data: { UserGeoLocationData: [{ LocationData }, { LocationData: [{}] }] },
})
const north = (degrees: number) => [{ Latitude: here.latitude + degrees, Longitude: here.longitude }]

test.each([
  [0.004, '445 m'],
  [0.008988, '999 m'],
  [0.008993, '1000 m'],
  [0.0089942, '1.00 km'],
  [0.012, '1.33 km'],
  [12.3456, '1,372.77 km'],
])('a place that is %d degrees away is "%s" away', (degrees, away) => {
  expect(placesNear(answer(north(degrees)), here)[0]).toMatchObject({ away })
})

test('the nearest place comes first, and those without a valid position are left out', () => {
  const row = (Name: string, Latitude: unknown, Longitude: unknown = 96.15) => ({ Name, Latitude, Longitude })
  const rows = [
    row('far', '16.9'),
    row('near', 16.81),
    row('nowhere', ''),
    row('lost', null),
    row('beyond', 96.15, 200),
    row('odd', 'north'),
    null,
    row('also near', 16.79),
  ]
  expect(placesNear(answer(rows), here).map(({ name }) => name)).toEqual(['near', 'also near', 'far'])
})

test.each([
  [{}, { name: '-', address: '-', identifier: undefined }],
  [
    { Address: 'undefined, undefined', Phone: 95 },
    { address: undefined, identifier: '95' },
  ],
  [
    { Name: 'A', UserAccountIdentifier: '09', Phone: '95' },
    { name: 'A', identifier: '09' },
  ],
  [{ Name: { locale: { en: 'Shop', mm: 'ဆိုင်' } } }, { name: 'Shop' }],
])('from the record %j the user reads %j', (row, place) => {
  expect(placesNear(answer([{ ...north(0)[0], ...row }]), here)).toEqual([expect.objectContaining(place)])
})

test.each([undefined, { data: {} }, answer(undefined), { data: { UserGeoLocationData: 'none' } }])(
  'the answer %j contains no places',
  (data) => expect(placesNear(data, here)).toEqual([]),
)

test('the bank may send a single entry without a list around it', () => {
  expect(placesNear({ data: { UserGeoLocationData: { LocationData: north(0) } } }, here)).toHaveLength(1)
})
