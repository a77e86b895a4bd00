/*
 * Draws a small map with a position and two markers, and prints the label of the marker pressed
 * last. The id that MapView reports is kept in state and looked up in the markers again; while
 * none matches, a hint is shown.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { MapView } from '@/components/map/MapView'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { Section } from './Section'

const home = { latitude: 16.8, longitude: 96.15 }
/**
 * Centred on home. Both markers lie at most 0.006 degrees from it, well inside the deltas of 0.02.
 */
const region = { ...home, latitudeDelta: 0.02, longitudeDelta: 0.02 }
const pin = <SvgIcon name="ic_nearby" />
const markers = [
  { id: 'a', latitude: 16.803, longitude: 96.144, label: 'Tea shop', drawn: pin, anchor: 'foot' },
  { id: 'b', latitude: 16.797, longitude: 96.155, label: 'Corner store', drawn: pin, anchor: 'foot' },
] as const

export function MapSection() {
  const [pressed, setPressed] = useState('')
  return (
    <Section title="Map">
      <View style={{ height: 240 }}>
        <MapView region={region} position={home} markers={markers} onMove={() => {}} onPress={setPressed} />
      </View>
      <TextView>{markers.find(({ id }) => id === pressed)?.label ?? 'Press a marker'}</TextView>
    </Section>
  )
}
