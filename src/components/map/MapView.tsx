import { PhoneMap } from '@/platform/views/map'
import { MapPlane } from './MapPlane'

/** Fills its parent. */
export const MapView = PhoneMap ?? MapPlane
