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
  /** The largest allowed file, in bytes; the build's limit by default. */
  size?: number
  /** The beginning of the file's name. */
  prefix?: string
}>

async function prepare(find: () => Promise<string>, prefix: string): Promise<PickedFile> {
  const uri = await scalePicture(await find())
  return { uri, fileName: `${newFileName(prefix)}.jpg`, type: 'image/jpeg', fileSize: await measure(uri) }
}

/** Shows a message and gives nothing if the work fails. */
async function orShowError<Result>(work: Promise<Result>) {
  try {
    return await work
  } catch (error) {
    // The error may contain the picture's address, and a data URL contains the whole picture.
    logger('No picture', String(error).slice(0, 200))
    showToast(text('common.somethingWentWrong'))
    return undefined
  }
}

/**
 * All pictures come into the app through this function, whether the user takes, chooses or draws them. `find` gives the
 * picture's address. If this gives no file, it has shown the reason.
 */
export async function importPicture(
  find: () => Promise<string>,
  { size = FILE_UPLOAD_SIZE, prefix = 'Photo' }: Options = {},
) {
  const file = await orShowError(withProgress(prepare(find, prefix)))
  if (!file || file.fileSize <= size) return file
  showToast(text('common.fileSizeValidation'))
  return undefined
}

/** Lets the user choose a picture. If this gives no file, it has shown the reason. */
export async function launchInAppGallery({ size }: Pick<Options, 'size'> = {}) {
  const chosen = await orShowError(pickPicture().then((address) => ({ address })))
  if (!chosen) return undefined
  const { address } = chosen
  if (address) return importPicture(async () => address, { size })
  showToast(text('common.noFileSelected'))
  return undefined
}

/**
 * Lets the user choose a picture, and gives the text of its QR code; "" if it has none. Gives nothing if the user
 * chooses no picture, or after an error, which it has shown.
 */
export async function pickCode() {
  const address = await orShowError(pickPicture())
  return address ? orShowError(withProgress(readCode(address))) : undefined
}

/** Opens the camera for a photo of a document or of the user. Gives nothing if the user closes the camera. */
export const launchInAppCamera = (params: RouteParams['FullScreenCamera'] = {}) =>
  openForResult('FullScreenCamera', params)
