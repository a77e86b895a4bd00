import { requireOptionalNativeModule } from 'expo'
import { Directory, File, Paths } from 'expo-file-system'
import { printAsync } from 'expo-print'
import { shareAsync } from 'expo-sharing'
import { Platform } from 'react-native'
import type { OutFile } from '@/core/files/outFile'
import { printPage } from '@/core/files/printPage'
import { A4_PAPER } from '@/core/files/writtenPages'
import { getAppName } from '../app/build'
import { OUTBOX } from './forgetFiles'

/** Gives the new location of a saved file; nothing if the user has cancelled, or if the file was shared or printed. */
export type Deliver = (file: OutFile) => Promise<string | undefined>

const isCancelled = (error: unknown) =>
  /CANCELLED|INCOMPLETE/.test(String((error as Readonly<{ code?: unknown }> | null)?.code))

/** Gives nothing if the user closes the phone's dialog. */
async function unlessClosed<Result>(dialog: Promise<Result>) {
  try {
    return await dialog
  } catch (error) {
    if (isCancelled(error)) return undefined
    throw error
  }
}

async function writeInto(folder: Directory, { name, type, content }: OutFile) {
  const file = folder.createFile(name, type)
  await file.write(content)
  return file
}

function openOutbox() {
  const folder = new Directory(Paths.cache, OUTBOX)
  folder.create({ idempotent: true })
  return folder
}

/** The public download folder, into which apps can write since Android 10. Expo Go lacks this native part. */
type Downloads = { add?: (address: string, name: string, type: string) => Promise<string> }

async function saveOnAndroid(file: OutFile) {
  const downloads = requireOptionalNativeModule<Downloads>('Downloads')
  if (!downloads?.add) {
    const folder = await unlessClosed(Directory.pickDirectoryAsync())
    return folder && (await writeInto(folder, file)).uri
  }
  const copied = await writeInto(openOutbox(), file)
  try {
    return await downloads.add(copied.uri, file.name, file.type)
  } finally {
    copied.delete()
  }
}

/** On iOS, saved files go into the app's own folder. */
export const saveFile: Deliver = async (file) =>
  Platform.OS === 'android' ? saveOnAndroid(file) : (await writeInto(Paths.document, file)).uri

export const shareFile: Deliver = async (file) => {
  const { uri } = await writeInto(openOutbox(), file)
  // iPhones know the type by the name. With a type, "a.jpg" would go out as "a.jpg.jpeg", a copy that outlives the login.
  const mimeType = Platform.OS === 'android' ? file.type : undefined
  await shareAsync(uri, { dialogTitle: getAppName(), mimeType })
  return undefined
}

/** Prints a picture or an HTML page. */
export const printFile: Deliver = async (file) => {
  const print = (html: string) => unlessClosed(printAsync({ html, ...A4_PAPER }))
  if (file.type === 'text/html') {
    await print(String(file.content))
    return undefined
  }
  const picture = await writeInto(openOutbox(), file)
  await print(printPage(`data:${file.type};base64,${await new File(picture.uri).base64()}`))
  return undefined
}
