import { getRandomBytes } from 'expo-crypto'

/** Fit for keys and vectors. */
export const randomBytes = (count = 32): Uint8Array => getRandomBytes(count)
