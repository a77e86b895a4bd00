import { pictureFile } from '@/core/files/outFile'
import { logger } from '@/core/log/logger'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { getAppName, getAppNameForDownloadTitle } from '@/platform/app/build'
import { shareContent } from '@/platform/files/share'
import { capture } from './capture'
import { deliver } from './deliver'
import { showToast } from '../overlays/toast'

type ShareOptions = Readonly<{
  message?: string | null
  /** A link or a file. It is shared without the message. */
  url?: string | null
}>

const pictureOfScreen = async () => pictureFile(getAppNameForDownloadTitle(), await capture())

/** Opens the phone's share dialog. The default is a greeting. If both options are empty, it's a picture of the screen. */
export async function share(options: ShareOptions = {}) {
  const { message, url } = { message: text('common.welcomeMessage'), ...options }
  if (isEmpty(url) && isEmpty(message)) return deliver(pictureOfScreen(), 'share')
  try {
    const isCopied = await shareContent({ title: getAppName(), message: message ?? '', url: url ?? '' })
    if (isCopied) showToast(text('passbook.copied'))
  } catch (error) {
    logger('Nothing was shared', String(error))
  }
}
