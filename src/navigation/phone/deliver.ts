import { Platform } from 'react-native'
import { safeFileName } from '@/core/files/outFile'
import type { OutFile } from '@/core/files/outFile'
import { logger } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { text } from '@/localisation/strings'
import { getAppName } from '@/platform/app/build'
import { printFile, saveFile, shareFile } from '@/platform/files/deliver'
import { viewFile } from '@/platform/files/viewFile'
import { withProgress } from '../overlays/progress'
import { sendNotification } from '../push'
import { showToast } from '../overlays/toast'

const ways = {
  download: { run: saveFile, failure: (fileName: string) => text('fileDownload.fileDownloadFail', { fileName }) },
  share: { run: shareFile, failure: () => text('common.tryAgain') },
  /** Prints pictures and HTML pages. */
  print: { run: printFile, failure: () => text('common.printNotSupported') },
}

const withoutEnding = (name: string) => name.replace(/\.\w+$/, '')

/** Also shows a notification, which opens the file. */
function reportSaved({ name, type }: OutFile, location: string) {
  const fileName = withoutEnding(name)
  const body = type === 'text/csv' ? 'Succesfully exported' : text('fileDownload.fileDownloaded', { fileName })
  showToast(body)
  const data = { location, fileContentType: type, openfile: true }
  quietly('There is no notice', sendNotification({ notification: { title: getAppName(), body, data } }))
  // On iPhones, few users know the folder of saved files.
  if (type === 'text/csv' && Platform.OS === 'ios') quietly('The table does not open', viewFile(location, type))
}

/** All files leave the app through this function. It shows a message if that fails. */
export async function deliver(made: Promise<OutFile>, way: keyof typeof ways) {
  let failure = text('common.tryAgain')
  try {
    const file = await withProgress(made)
    const named = { ...file, name: safeFileName(file.name) }
    failure = ways[way].failure(withoutEnding(named.name))
    const location = await ways[way].run(named)
    if (location !== undefined) reportSaved(named, location)
  } catch (error) {
    logger(`Nothing to ${way}`, String(error))
    showToast(failure)
  }
}
