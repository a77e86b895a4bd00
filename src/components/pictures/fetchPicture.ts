import { Image } from 'expo-image'

/** Loads a picture of the bank's before it is drawn, and tells whether it has come. */
export const fetchPicture = (address: string) => Image.prefetch(address, 'disk').catch(() => false)
