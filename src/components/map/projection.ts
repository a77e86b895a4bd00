import { LEAST_ZOOM } from '@/platform/views/map'
import type { MapPoint, MapRegion } from '@/platform/views/map'

/** In pixels. */
type Size = Readonly<{ width: number; height: number }>
/** What the map shows: the point in its middle, and the width of the whole earth in pixels. */
export type Look = MapPoint & Readonly<{ earth: number }>

const TILE = 256
const LEAST = TILE * 2 ** LEAST_ZOOM
const MOST = TILE * 2 ** 20
const within = (earth: number) => Math.min(MOST, Math.max(LEAST, earth))

/** The vertical position, from 0 at the top to 1 at the bottom, in the projection of web maps. */
const downOf = (latitude: number) => 0.5 - Math.log(Math.tan((latitude + 90) * (Math.PI / 360))) / (2 * Math.PI)
const latitudeAt = (down: number) => Math.atan(Math.exp((0.5 - down) * 2 * Math.PI)) * (360 / Math.PI) - 90

/** How far a point is to the right of the middle, and below it, in pixels. */
export const placeOf = ({ latitude, longitude }: MapPoint, look: Look) => ({
  x: ((longitude - look.longitude) / 360) * look.earth,
  y: (downOf(latitude) - downOf(look.latitude)) * look.earth,
})

/** The point at this position. */
const pointAt = (x: number, y: number, { latitude, longitude, earth }: Look): MapPoint => ({
  latitude: latitudeAt(Math.min(1, Math.max(0, downOf(latitude) + y / earth))),
  longitude: longitude + (x / earth) * 360,
})

/** Shows the whole region. */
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

/** Moves the map by so many pixels. */
export const drag = (look: Look, x: number, y: number): Look => ({ ...look, ...pointAt(-x, -y, look) })
export const zoom = (look: Look, factor: number): Look => ({ ...look, earth: within(look.earth * factor) })
