import Supercluster from 'supercluster'
import type { MapPoint, MapRegion } from '@/platform/views/map'
import type { NearbyPlace } from './placesNear'

/** One place, or several whose markers would overlap. */
export type Spot = MapPoint &
  Readonly<{
    id: string
    count: number
    /** The nearest of them. */
    place: NearbyPlace
    /** The zoom level at which several places separate. */
    zoom?: number
  }>

type Properties = { place: NearbyPlace }

/** The width of the whole earth at zoom level 0, in pixels. Each level doubles it. */
const TILE = 256
/** Above this zoom level each place has its own marker, unless that makes too many. */
const LAST_ZOOM = 17
const MAX_MARKERS = 150

const indexes = new WeakMap<readonly NearbyPlace[], Supercluster<Properties, Properties>>()

/** Created once for each answer of the bank. */
function indexOf(places: readonly NearbyPlace[]) {
  const existing = indexes.get(places)
  if (existing) return existing
  const index = new Supercluster<Properties, Properties>({
    radius: 50,
    extent: TILE,
    maxZoom: LAST_ZOOM,
    map: ({ place }) => ({ place }),
    reduce: (cluster, { place }) => {
      if (place.distance < cluster.place.distance) cluster.place = place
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

/** The markers of a region that is drawn `width` pixels wide, the nearest first. */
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
  const clusters = all.length > MAX_MARKERS ? find(Math.min(zoom, LAST_ZOOM)) : all
  return clusters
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

/** The region in which the cluster's places separate. It is a little smaller than needed, so that rounding does no harm. */
export const regionAt = ({ latitude, longitude, zoom = 0 }: Spot, width: number): MapRegion => {
  const delta = (width * 360) / (TILE * 2 ** (zoom + 0.1))
  return { latitude, longitude, latitudeDelta: delta / 2, longitudeDelta: delta }
}
