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

/** The smallest region, in degrees: a few streets. */
const MIN_SPAN = 0.005

/** A region with the user in the middle, and large enough to show the nearest place. */
function regionAround({ latitude, longitude }: MapPoint, nearest: NearbyPlace | undefined): MapRegion {
  const span = (one: number, other = one) => Math.max(MIN_SPAN, 2.5 * Math.abs(one - other))
  return {
    latitude,
    longitude,
    latitudeDelta: span(latitude, nearest?.latitude),
    longitudeDelta: span(longitude, nearest?.longitude),
  }
}

function Marker({ count }: { count: number }) {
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

/** The places on a map. When the user moves the map, only this component is drawn again. */
export function PlaceMap({ places, position, onOpen }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { width } = useAppWindow()
  const home = useMemo(() => regionAround(position, places[0]), [position, places])
  /** The region that the user has opened by a press. With new places, the map returns to their own region. */
  const [opened, setOpened] = useState<{ from: MapRegion; to: MapRegion }>()
  const [visible, setVisible] = useState(home)
  const spots = useMemo(() => clustersIn(places, visible, width), [places, visible, width])
  const markers = useMemo(
    () =>
      spots.map(({ id, count, place, latitude, longitude }): MapMarker => ({
        id,
        latitude,
        longitude,
        label: count === 1 ? `${place.name}, ${place.away}` : text('nearby.places', { count, distance: place.away }),
        drawn: <Marker count={count} />,
        anchor: count === 1 ? 'foot' : 'middle',
      })),
    [spots, text],
  )
  const press = useCallback(
    (id: string) => {
      const spot: Spot | undefined = spots.find((one) => one.id === id)
      if (spot?.zoom === undefined) return spot && onOpen(spot.place)
      setOpened({ from: home, to: regionAt(spot, width) })
    },
    [spots, onOpen, home, width],
  )
  return (
    <View style={StyleSheet.absoluteFill}>
      <MapView
        region={opened?.from === home ? opened.to : home}
        position={position}
        markers={markers}
        onMove={setVisible}
        onPress={press}
      />
      <ImageTextButton
        label={text('nearby.myLocation')}
        icon="IC_MY_LOCATION"
        iconSize={styles.home.width / 2}
        onPress={() => setOpened({ from: home, to: { ...home } })}
        style={styles.home}
      />
    </View>
  )
}
