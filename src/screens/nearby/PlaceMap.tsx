import { useCallback, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { MapView } from '@/components/map/MapView'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { forCustomer } from '@/platform/app/build'
import { useAppWindow } from '@/platform/screen/appWindow'
import type { MapMarker, MapPoint, MapRegion } from '@/platform/views/map'
import { clustersIn, regionAt } from './clustersIn'
import type { Spot } from './clustersIn'
import type { NearbyPlace } from './placesNear'

const makeStyles = ({ uiColors, shadow, size, space }: Theme) =>
  StyleSheet.create({
    cluster: {
      minWidth: size(38),
      height: size(38),
      paddingHorizontal: space(1),
      borderRadius: size(19),
      borderWidth: 2,
      borderColor: uiColors.white,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: uiColors.accentBackground,
    },
    home: {
      position: 'absolute',
      bottom: space(4),
      end: size(10),
      width: size(56),
      height: size(56),
      borderRadius: size(28),
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: uiColors.divider,
      backgroundColor: uiColors.card,
      boxShadow: shadow.floating,
    },
  })

/** In degrees: a few streets. */
const LEAST = 0.005

/** Round the user, and so wide that the nearest place is in sight. */
function regionRound({ latitude, longitude }: MapPoint, nearest: NearbyPlace | undefined): MapRegion {
  const span = (one: number, other = one) => Math.max(LEAST, 2.5 * Math.abs(one - other))
  return {
    latitude,
    longitude,
    latitudeDelta: span(latitude, nearest?.latitude),
    longitudeDelta: span(longitude, nearest?.longitude),
  }
}

function Drawn({ count }: { count: number }) {
  const styles = useStyles(makeStyles)
  if (count === 1) return <Pin />
  return (
    <View style={styles.cluster}>
      <TextView weight="bold" color="white">
        {count}
      </TextView>
    </View>
  )
}

function Pin() {
  const { cluster } = useStyles(makeStyles)
  return <SvgIcon name={forCustomer('ic_nearby', 'ic_nearby2_pa')} width={cluster.height} height={cluster.height} />
}

type Props = { places: readonly NearbyPlace[]; position: MapPoint; onOpen: (place: NearbyPlace) => void }

/** The places as far as they are in sight. Moving the map draws nothing else anew. */
export function PlaceMap({ places, position, onOpen }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { width } = useAppWindow()
  const home = useMemo(() => regionRound(position, places[0]), [position, places])
  /** Where the user had the map go. New places are shown first, wherever that was. */
  const [sent, setSent] = useState<{ from: MapRegion; to: MapRegion }>()
  const [seen, setSeen] = useState(home)
  const spots = useMemo(() => clustersIn(places, seen, width), [places, seen, width])
  const markers = useMemo(
    () =>
      spots.map(({ id, count, place, latitude, longitude }): MapMarker => ({
        id,
        latitude,
        longitude,
        label: count === 1 ? `${place.name}, ${place.away}` : text('nearby.places', { count, distance: place.away }),
        drawn: <Drawn count={count} />,
        anchor: count === 1 ? 'foot' : 'middle',
      })),
    [spots, text],
  )
  const press = useCallback(
    (id: string) => {
      const spot: Spot | undefined = spots.find((one) => one.id === id)
      if (spot?.zoom === undefined) return spot && onOpen(spot.place)
      setSent({ from: home, to: regionAt(spot, width) })
    },
    [spots, onOpen, home, width],
  )
  return (
    <View style={StyleSheet.absoluteFill}>
      <MapView
        region={sent?.from === home ? sent.to : home}
        position={position}
        markers={markers}
        onMove={setSeen}
        onPress={press}
      />
      <ImageTextButton
        label={text('nearby.myLocation')}
        icon="IC_MY_LOCATION"
        iconSize={styles.home.width / 2}
        onPress={() => setSent({ from: home, to: { ...home } })}
        style={styles.home}
      />
    </View>
  )
}
