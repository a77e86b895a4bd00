import { addCommas } from '@/core/money/amounts'
import { parseFloatVal } from '@/core/values/convert'
import { Decimal, toFixedPoint } from '@/core/values/decimal'
import { isRecord, parseArray } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { MapPoint } from '@/platform/views/map'
import { wordsOf } from '@/localisation/localised'
import { getPrecision } from '@/store/bindings'

export type NearbyPlace = MapPoint &
  Readonly<{
    name: string
    /** Missing if the bank has none. */
    address?: string
    identifier?: string
    category: unknown
    /** In metres. */
    distance: number
    /** Such as "445 m" or "1.33 km". */
    away: string
  }>

const EARTH_RADIUS = 6_371_008.8
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** The distance on the earth's surface, in metres. */
function distanceBetween(one: MapPoint, other: MapPoint) {
  const [from, to] = [radians(one.latitude), radians(other.latitude)]
  const half = (difference: number) => Math.sin(difference / 2) ** 2
  const part = half(to - from) + Math.cos(from) * Math.cos(to) * half(radians(other.longitude - one.longitude))
  return 2 * EARTH_RADIUS * Math.asin(Math.min(1, Math.sqrt(part)))
}

const writeDistance = (metres: number) =>
  metres <= 1000
    ? `${Math.round(metres)} m`
    : `${addCommas(toFixedPoint(new Decimal(metres / 1000), getPrecision()))} km`

/** The bank sends this text if it has no address. */
const NO_ADDRESS = 'undefined, undefined'

function readPlace(row: Readonly<Record<string, unknown>>, from: MapPoint): NearbyPlace[] {
  if (isEmpty(row.Latitude) || isEmpty(row.Longitude)) return []
  const [latitude, longitude] = [parseFloatVal(row.Latitude), parseFloatVal(row.Longitude)]
  // This also leaves out values that aren't numbers.
  if (!(Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180)) return []
  const distance = distanceBetween(from, { latitude, longitude })
  return [
    {
      latitude,
      longitude,
      name: wordsOf(row.Name).trim() || '-',
      address: row.Address === NO_ADDRESS ? undefined : wordsOf(row.Address).trim() || '-',
      identifier: readText(row.UserAccountIdentifier) ?? readText(row.Phone),
      category: row.UserCategory,
      distance,
      away: writeDistance(distance),
    },
  ]
}

/** The places that the bank has found, the nearest first. Those without a position are left out. */
export function placesNear(answer: unknown, from: MapPoint): readonly NearbyPlace[] {
  const [first] = parseArray(getValueUsingKey('data.UserGeoLocationData', answer) ?? [])
  const list: unknown = isRecord(first) ? first.LocationData : undefined
  const places = (Array.isArray(list) ? list : []).filter(isRecord).flatMap((row) => readPlace(row, from))
  return places.sort((one, other) => one.distance - other.distance)
}

/** "16.8 96.15", as the bank expects it. */
export const writePoint = ({ latitude, longitude }: MapPoint) => `${latitude} ${longitude}`
