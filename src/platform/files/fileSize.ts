import { File } from 'expo-file-system'

/** The size of the file at this address, in bytes. */
export type FileSize = (address: string) => Promise<number>

export const fileSize: FileSize = async (address) => new File(address).size
