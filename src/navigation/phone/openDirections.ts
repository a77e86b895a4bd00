import { Linking } from 'react-native'
import { text } from '@/localisation/strings'
import { showToast } from '../overlays/toast'

/** A latitude and a longitude in decimal degrees, each as the bank or the phone gave it. */
export type Destination = Readonly<{ latitude: number | string; longitude: number | string }>

/** Opens the phone's maps with the way to this place. Browsers open the same page. */
export async function openDirections({ latitude, longitude }: Destination) {
  const place = encodeURIComponent(`${Number(latitude)},${Number(longitude)}`)
  // `canOpenURL` would refuse the address, unless the app's manifest lists it.
  await Linking.openURL(`https://maps.google.com/maps?daddr=${place}`).catch(() =>
    showToast(text('common.googlemap'), 5000),
  )
}
