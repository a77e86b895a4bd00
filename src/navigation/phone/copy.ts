import { text } from '@/localisation/strings'
import { copyText } from '@/platform/files/clipboard'
import { showToast } from '../overlays/toast'

/** Copies a text to the clipboard, and shows the user whether that has worked. */
export async function copy(value: string, successLabel = text('common.copySuccessFul')) {
  const isCopied = await copyText(value).catch(() => false)
  showToast(isCopied ? successLabel : text('error.message.serverError2'))
}
