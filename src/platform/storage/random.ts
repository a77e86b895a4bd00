import { getRandomBytes } from 'expo-crypto'

/** Secure enough for keys and vectors. */
export const randomBytes = (count = 32): Uint8Array => getRandomBytes(count)
