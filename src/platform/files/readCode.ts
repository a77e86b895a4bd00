import { scanFromURLAsync } from 'expo-camera'

/** The text of the QR code in a picture; "" if there is none, or if the file is no picture. May throw in a browser. */
export async function readCode(address: string) {
  try {
    const [found] = await scanFromURLAsync(address, ['qr'])
    return found?.data ?? ''
  } catch {
    return ''
  }
}
