import { File } from 'expo-file-system'

export type ReadBase64 = (address: string) => Promise<string>

/** Reads a file on the phone. */
export const readBase64: ReadBase64 = (address) => new File(address).base64()
