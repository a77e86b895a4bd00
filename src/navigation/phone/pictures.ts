import { newFileName } from '@/core/files/outFile'
import type { PickedFile } from '@/core/files/pickedFile'
import { logger } from '@/core/log/logger'
import { text } from '@/localisation/strings'
import { FILE_UPLOAD_SIZE } from '@/platform/app/build'
import { fileSize as measure } from '@/platform/files/fileSize'
import { pickPicture } from '@/platform/files/gallery'
import { readCode } from '@/platform/files/readCode'
import { scalePicture } from '@/platform/files/scalePicture'
import { openForResult } from '../openForResult'
import { withProgress } from '../overlays/progress'
import { showToast } from '../overlays/toast'
import type { RouteParams } from '../routes'

type Options = Readonly<{
  /** The most that the file may have, in bytes; that of the build, unless given. */
  size?: number
  /** Begins the file's name. */
  prefix?: string
}>

async function prepare(find: () => Promise<string>, prefix: string): Promise<PickedFile> {
  const uri = await scalePicture(await find())
  return { uri, fileName: `${newFileName(prefix)}.jpg`, type: 'image/jpeg', fileSize: await measure(uri) }
}

/** Gives nothing if it fails, and the user knows. */
async function orTell<Result>(work: Promise<Result>) {
  try {
    return await work
  } catch (error) {
    // A message may hold the address, and that the whole picture.
    logger('No picture', String(error).slice(0, 200))
    showToast(text('common.somethingWentWrong'))
    return undefined
  }
}

/**
 * The one way of a picture into the app, whether it was taken, chosen or drawn: `find` gives its address. Without a
 * file, the user was told why.
 */
export async function importPicture(
  find: () => Promise<string>,
  { size = FILE_UPLOAD_SIZE, prefix = 'Photo' }: Options = {},
) {
  const file = await orTell(withProgress(prepare(find, prefix)))
  if (!file || file.fileSize <= size) return file
  showToast(text('common.fileSizeValidation'))
  return undefined
}

/** Has the user choose a picture. Gives nothing if they chose none, or were told why it can't be had. */
export async function launchInAppGallery({ size }: Pick<Options, 'size'> = {}) {
  const chosen = await orTell(pickPicture().then((address) => ({ address })))
  if (!chosen) return undefined
  const { address } = chosen
  if (address) return importPicture(async () => address, { size })
  showToast(text('common.noFileSelected'))
  return undefined
}

/**
 * Has the user choose a picture, and gives the text of the QR code in it; "" if there is none. Gives nothing if they chose
 * none, or were told why it can't be read.
 */
export async function pickCode() {
  const address = await orTell(pickPicture())
  return address ? orTell(withProgress(readCode(address))) : undefined
}

/** Has the user photograph a document or themselves. Gives nothing if they left the camera. */
export const launchInAppCamera = (params: RouteParams['FullScreenCamera'] = {}) =>
  openForResult('FullScreenCamera', params)
