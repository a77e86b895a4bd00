import { accepted } from '../answer.ts'
import { crowd, places } from '../pages/nearby.ts'
import type { Place, Point } from '../pages/nearby.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

/** In kilometres. */
const REACH = 10
const DEGREE = 111.2

/** Reads a latitude and a longitude with a blank between them. */
export function pointOf(location: unknown): Point {
  const [latitude, longitude] =
    /^(-?\d+(?:\.\d+)?) (-?\d+(?:\.\d+)?)$/.exec(String(location))?.slice(1).map(Number) ?? []
  if (latitude === undefined || longitude === undefined) {
    throw unexpected('7002', 'location', 'a latitude, a blank and a longitude', location)
  }
  return [latitude, longitude]
}

/** Calculates on a flat map, which is exact enough for short distances. */
const isNear = ([latitude, longitude]: Point, { at }: Place) =>
  Math.hypot(at[0] - latitude, (at[1] - longitude) * Math.cos((latitude * Math.PI) / 180)) * DEGREE <= REACH

const rowOf = ({ name, address, phone, category, at: [Latitude, Longitude] }: Place) => ({
  Name: name,
  Address: address,
  UserAccountIdentifier: phone,
  UserCategory: category,
  Latitude,
  Longitude,
})

export const nearbyPaths: Rows = {
  'POST adapter/v1/agentlocator': {
    caller: 'user',
    answer: ({ bank, data }) => {
      const from = pointOf(data.location)
      const found = [...places, ...(bank.switches.manyAgents ? crowd : [])].filter(
        (place) => isNear(from, place) && (!data.userType || place.category === data.userType),
      )
      if (found.length === 0) throw new Refusal('-120125', `nobody of that kind works within ${REACH} km`)
      return accepted({ UserGeoLocationData: [{ LocationData: found.map(rowOf) }] })
    },
  },
}
