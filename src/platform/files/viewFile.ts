import { File } from 'expo-file-system'

/** Opens a saved file in the phone's viewer for its type. */
export const viewFile = (location: string, mimeType: string) => File.preview(new File(location), { mimeType })
