import { logger } from '../core/logger'
import { isEmpty } from '../core/validators'
import { text } from '../localisation/strings'
import { getAppName } from '../platform/build'
import { shareContent } from '../platform/share'
import { capture } from './capture'
import { showToast } from './toast'

type ShareOptions = Readonly<{
  message?: string | null
  /** A link, a file, or a picture's data address. It is shared without the message. */
  url?: string | null
}>

/** Hands something to the phone's share dialog: a greeting unless told what, and a picture of the screen for nothing. */
export async function share(options: ShareOptions = {}) {
  const { message, url } = { message: text('common.welcomeMessage'), ...options }
  try {
    const picture = isEmpty(url) && isEmpty(message) ? await capture() : ''
    const isCopied = await shareContent({ title: getAppName(), message: message ?? '', url: url || picture })
    if (isCopied) showToast(text('passbook.copied'))
  } catch (error) {
    logger('Nothing was shared', String(error))
  }
}
