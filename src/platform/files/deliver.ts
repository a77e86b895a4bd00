import { Directory, File, Paths } from 'expo-file-system'
import { printAsync } from 'expo-print'
import { shareAsync } from 'expo-sharing'
import { Platform } from 'react-native'
import type { OutFile } from '@/core/files/outFile'
import { printPage } from '@/core/files/printPage'
import { OUTBOX } from './forgetFiles'

/** Tells where the file lies now; nothing if the user wanted it nowhere, or if it went elsewhere. */
export type Deliver = (file: OutFile) => Promise<string | undefined>

const isChangeOfMind = (error: unknown) =>
  /CANCELLED|INCOMPLETE/.test(String((error as Readonly<{ code?: unknown }> | null)?.code))

/** Nothing, if the user closes the phone's dialog. */
async function unlessClosed<Result>(dialog: Promise<Result>) {
  try {
    return await dialog
  } catch (error) {
    if (isChangeOfMind(error)) return undefined
    throw error
  }
}

async function writeInto(folder: Directory, { name, type, content }: OutFile) {
  const file = folder.createFile(name, type)
  await file.write(content)
  return file
}

/** On Android the user chooses the folder; on iOS all files lie in that of the app. */
export const saveFile: Deliver = async (file) => {
  const folder = Platform.OS === 'android' ? await unlessClosed(Directory.pickDirectoryAsync()) : Paths.document
  return folder && (await writeInto(folder, file)).uri
}

function openOutbox() {
  const folder = new Directory(Paths.cache, OUTBOX)
  folder.create({ idempotent: true })
  return folder
}

export const shareFile: Deliver = async (file) => {
  const { uri } = await writeInto(openOutbox(), file)
  await shareAsync(uri, { dialogTitle: file.name, mimeType: file.type })
  return undefined
}

/** Prints a picture, or a written page. */
export const printFile: Deliver = async (file) => {
  if (file.type === 'text/html') {
    await unlessClosed(printAsync({ html: String(file.content) }))
    return undefined
  }
  const picture = await writeInto(openOutbox(), file)
  const html = printPage(`data:${file.type};base64,${await new File(picture.uri).base64()}`)
  await unlessClosed(printAsync({ html }))
  return undefined
}
