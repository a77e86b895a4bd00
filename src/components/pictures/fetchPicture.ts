import { Image } from 'expo-image'

/** Loads a picture from the bank before it is drawn. Gives `false` if that has failed. */
export const fetchPicture = (address: string) => Image.prefetch(address, 'disk').catch(() => false)
