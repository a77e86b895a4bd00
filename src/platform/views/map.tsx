import { useEffect, useRef, useState } from 'react'
import type { ComponentType, ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import MapView, { Marker, PROVIDER_GOOGLE } from 'react-native-maps'
import { mapKey } from '../app/build'

/** In degrees. */
export type MapPoint = Readonly<{ latitude: number; longitude: number }>
/** The centre and the size of the visible area, in degrees. */
export type MapRegion = MapPoint & Readonly<{ latitudeDelta: number; longitudeDelta: number }>

export type MapMarker = MapPoint &
  Readonly<{
    /** A marker that changes its look needs a new id. */
    id: string
    /** For screen readers. */
    label: string
    drawn: ReactElement
    /** The part of the marker that is on the point. */
    anchor: 'middle' | 'foot'
  }>

export type MapProps = Readonly<{
  /** A new object moves the map there. */
  region: MapRegion
  /** Where the user is. */
  position: MapPoint
  markers: readonly MapMarker[]
  /** Called when the map has stopped moving. */
  onMove: (region: MapRegion) => void
  onPress: (id: string) => void
}>

/** The smallest zoom. Each step down shows everything half as large. */
export const LEAST_ZOOM = 3
/** The largest zoom that Google's maps have. On iPhones, the app would crash without it: a missing one counts as 0. */
const MOST_ZOOM = 21

/** Shops and sights would look like places of the bank. Google's maps hide them only by a style. */
const withoutSights = [{ featureType: 'poi', elementType: 'labels', stylers: [{ visibility: 'off' }] }]

/** In milliseconds. */
const MOVE_TIME = 1000
const DRAWING_TIME = 500

/**
 * The map draws a picture of the marker's view. Watching the view for changes is slow, so that stops after the first
 * one.
 */
function DrawnMarker({ marker, onPress }: { marker: MapMarker; onPress: (id: string) => void }) {
  const { id, latitude, longitude, label, drawn, anchor } = marker
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsDrawn(true), DRAWING_TIME)
    return () => clearTimeout(timer)
  }, [])
  return (
    <Marker
      coordinate={{ latitude, longitude }}
      anchor={{ x: 0.5, y: anchor === 'middle' ? 0.5 : 1 }}
      tracksViewChanges={!isDrawn}
      accessible
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={() => onPress(id)}
    >
      {drawn}
    </Marker>
  )
}

function GoogleMap({ region, markers, onMove, onPress }: MapProps) {
  const map = useRef<MapView>(null)
  const [first] = useState(region)
  /** Before the map is ready, it ignores moves. */
  const [isReady, setIsReady] = useState(false)
  useEffect(() => {
    if (isReady && region !== first) map.current?.animateToRegion(region, MOVE_TIME)
  }, [isReady, region, first])
  return (
    <MapView
      ref={map}
      provider={PROVIDER_GOOGLE}
      initialRegion={first}
      onMapReady={() => setIsReady(true)}
      minZoomLevel={LEAST_ZOOM}
      maxZoomLevel={MOST_ZOOM}
      customMapStyle={withoutSights}
      onRegionChangeComplete={onMove}
      showsUserLocation
      showsMyLocationButton={false}
      showsTraffic={false}
      showsIndoors={false}
      showsBuildings={false}
      toolbarEnabled={false}
      pitchEnabled={false}
      zoomControlEnabled={false}
      style={StyleSheet.absoluteFill}
    >
      {markers.map((marker) => (
        <DrawnMarker key={marker.id} marker={marker} onPress={onPress} />
      ))}
    </MapView>
  )
}

/** The phone's own map, in builds that have a key for it. */
export const PhoneMap: ComponentType<MapProps> | undefined = mapKey ? GoogleMap : undefined
