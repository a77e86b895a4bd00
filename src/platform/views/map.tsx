import { useEffect, useRef, useState } from 'react'
import type { ComponentType, ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import MapView, { Marker, PROVIDER_GOOGLE } from 'react-native-maps'
import { mapKey } from '../app/build'

/** In degrees. */
export type MapPoint = Readonly<{ latitude: number; longitude: number }>
/** The middle, and how much of the earth is seen, in degrees. */
export type MapRegion = MapPoint & Readonly<{ latitudeDelta: number; longitudeDelta: number }>

export type MapMarker = MapPoint &
  Readonly<{
    /** One that looks different is another marker. */
    id: string
    /** What a screen reader says of it. */
    label: string
    drawn: ReactElement
    /** Which of its parts stands on the point. */
    anchor: 'middle' | 'foot'
  }>

export type MapProps = Readonly<{
  /** Another record moves the map there. */
  region: MapRegion
  /** Where the user is. */
  position: MapPoint
  markers: readonly MapMarker[]
  /** The map has come to rest there. */
  onMove: (region: MapRegion) => void
  onPress: (id: string) => void
}>

/** As far out as the map goes: a step makes everything half as large. */
export const LEAST_ZOOM = 3

/** In milliseconds. */
const MOVE = 1000
const DRAWING = 500

/** The map takes a picture of what is drawn. As long as it looks for changes it is slow; before the first it is blank. */
function DrawnMarker({ marker, onPress }: { marker: MapMarker; onPress: (id: string) => void }) {
  const { id, latitude, longitude, label, drawn, anchor } = marker
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsDrawn(true), DRAWING)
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
  /** Before, it goes nowhere. */
  const [isReady, setIsReady] = useState(false)
  useEffect(() => {
    if (isReady && region !== first) map.current?.animateToRegion(region, MOVE)
  }, [isReady, region, first])
  return (
    <MapView
      ref={map}
      provider={PROVIDER_GOOGLE}
      initialRegion={first}
      onMapReady={() => setIsReady(true)}
      minZoomLevel={LEAST_ZOOM}
      onRegionChangeComplete={onMove}
      showsUserLocation
      showsMyLocationButton={false}
      showsPointsOfInterests={false}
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
