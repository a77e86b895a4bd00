import { Linking } from 'react-native'
import { text } from '@/localisation/strings'
import { showToast } from '../overlays/toast'

/** A latitude and a longitude in decimal degrees, each as the bank or the phone gave it. */
export type Destination = Readonly<{ latitude: number | string; longitude: number | string }>

/** Leaves for the phone's maps, which lead from where the user is to the place. Browsers open the same page. */
export async function openDirections({ latitude, longitude }: Destination) {
  const place = encodeURIComponent(`${Number(latitude)},${Number(longitude)}`)
  // Asking first whether an app can open it is refused where the app's manifest doesn't list the address.
  await Linking.openURL(`https://maps.google.com/maps?daddr=${place}`).catch(() =>
    showToast(text('common.googlemap'), 5000),
  )
}
