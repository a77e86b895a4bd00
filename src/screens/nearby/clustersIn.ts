import Supercluster from 'supercluster'
import type { MapPoint, MapRegion } from '@/platform/views/map'
import type { NearbyPlace } from './placesNear'

/** One place, or several that would stand on each other. */
export type Spot = MapPoint &
  Readonly<{
    id: string
    count: number
    /** The nearest of them. */
    place: NearbyPlace
    /** Where several part, in steps that make everything twice as large. */
    zoom?: number
  }>

type Held = { place: NearbyPlace }

/** The earth's width in pixels at first; each step doubles it. */
const TILE = 256
/** From the next step on, each place stands for itself, unless they are too many. */
const LAST_ZOOM = 17
const MOST = 150

const indexes = new WeakMap<readonly NearbyPlace[], Supercluster<Held, Held>>()

/** Made once for each answer. The places come with the nearest first. */
function indexOf(places: readonly NearbyPlace[]) {
  const known = indexes.get(places)
  if (known) return known
  const index = new Supercluster<Held, Held>({
    radius: 50,
    extent: TILE,
    maxZoom: LAST_ZOOM,
    map: ({ place }) => ({ place }),
    reduce: (held, { place }) => {
      if (place.distance < held.place.distance) held.place = place
    },
  })
  index.load(
    places.map((place) => ({
      type: 'Feature',
      geometry: { type: 'Point', coordinates: [place.longitude, place.latitude] },
      properties: { place },
    })),
  )
  indexes.set(places, index)
  return index
}

/** What to draw of the places in a region that is so many pixels wide, the nearest first. */
export function clustersIn(places: readonly NearbyPlace[], region: MapRegion, width: number): readonly Spot[] {
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region
  const index = indexOf(places)
  const find = (zoom: number) =>
    index.getClusters(
      [
        longitude - longitudeDelta / 2,
        latitude - latitudeDelta / 2,
        longitude + longitudeDelta / 2,
        latitude + latitudeDelta / 2,
      ],
      zoom,
    )
  const zoom = Math.floor(Math.log2((width * 360) / (longitudeDelta * TILE)))
  const all = find(zoom)
  const shown = all.length > MOST ? find(Math.min(zoom, LAST_ZOOM)) : all
  return shown
    .map(({ geometry, properties }): Spot => {
      const [x = 0, y = 0] = geometry.coordinates
      const { place } = properties
      const point = { latitude: y, longitude: x, place }
      if (!('cluster' in properties)) return { ...point, id: `${places.indexOf(place)}`, count: 1 }
      const { cluster_id, point_count } = properties
      return {
        ...point,
        id: `${cluster_id} of ${point_count}`,
        count: point_count,
        zoom: index.getClusterExpansionZoom(cluster_id),
      }
    })
    .sort((one, other) => one.place.distance - other.place.distance)
}

/** The region in which several part, and a little less. */
export const regionAt = ({ latitude, longitude, zoom = 0 }: Spot, width: number): MapRegion => {
  const delta = (width * 360) / (TILE * 2 ** (zoom + 0.1))
  return { latitude, longitude, latitudeDelta: delta / 2, longitudeDelta: delta }
}
