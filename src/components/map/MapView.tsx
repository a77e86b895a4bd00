import { PhoneMap } from '@/platform/views/map'
import { MapPlane } from './MapPlane'

/** Fills its place. */
export const MapView = PhoneMap ?? MapPlane
