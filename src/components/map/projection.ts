import { LEAST_ZOOM } from '@/platform/views/map'
import type { MapPoint, MapRegion } from '@/platform/views/map'

/** In pixels. */
type Size = Readonly<{ width: number; height: number }>
/** What a plane shows: the point in its middle, and how many pixels wide the whole earth is. */
export type Look = MapPoint & Readonly<{ earth: number }>

const TILE = 256
const LEAST = TILE * 2 ** LEAST_ZOOM
const MOST = TILE * 2 ** 20
const within = (earth: number) => Math.min(MOST, Math.max(LEAST, earth))

/** From 0 at the top of the map to 1 at its foot, as maps on the web are drawn. */
const downOf = (latitude: number) => 0.5 - Math.log(Math.tan((latitude + 90) * (Math.PI / 360))) / (2 * Math.PI)
const latitudeAt = (down: number) => Math.atan(Math.exp((0.5 - down) * 2 * Math.PI)) * (360 / Math.PI) - 90

/** How far right and down of the middle a point stands. */
export const placeOf = ({ latitude, longitude }: MapPoint, look: Look) => ({
  x: ((longitude - look.longitude) / 360) * look.earth,
  y: (downOf(latitude) - downOf(look.latitude)) * look.earth,
})

/** What stands there. */
const pointAt = (x: number, y: number, { latitude, longitude, earth }: Look): MapPoint => ({
  latitude: latitudeAt(Math.min(1, Math.max(0, downOf(latitude) + y / earth))),
  longitude: longitude + (x / earth) * 360,
})

/** All of the region is in sight. */
export function lookAt(region: MapRegion, { width, height }: Size): Look {
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region
  const span = downOf(latitude - latitudeDelta / 2) - downOf(latitude + latitudeDelta / 2)
  return { latitude, longitude, earth: within(Math.min((width * 360) / longitudeDelta, height / span)) }
}

export function regionOf(look: Look, { width, height }: Size): MapRegion {
  const top = pointAt(0, -height / 2, look).latitude
  return {
    latitude: look.latitude,
    longitude: look.longitude,
    latitudeDelta: top - pointAt(0, height / 2, look).latitude,
    longitudeDelta: (width / look.earth) * 360,
  }
}

/** Dragged by so many pixels. */
export const drag = (look: Look, x: number, y: number): Look => ({ ...look, ...pointAt(-x, -y, look) })
export const zoom = (look: Look, factor: number): Look => ({ ...look, earth: within(look.earth * factor) })
