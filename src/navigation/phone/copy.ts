import { text } from '@/localisation/strings'
import { copyText } from '@/platform/files/clipboard'
import { showToast } from '../overlays/toast'

/** Puts a text on the clipboard, and tells the user whether it is there. */
export async function copy(value: string, successLabel = text('common.copySuccessFul')) {
  const isCopied = await copyText(value).catch(() => false)
  showToast(isCopied ? successLabel : text('error.message.serverError2'))
}
