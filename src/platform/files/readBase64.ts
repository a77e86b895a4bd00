import { File } from 'expo-file-system'

export type ReadBase64 = (address: string) => Promise<string>

/** A file of the phone. */
export const readBase64: ReadBase64 = (address) => new File(address).base64()
