import type { OutFile } from '@/core/files/outFile'
import { printPage } from '@/core/files/printPage'
import type { Deliver } from './deliver'

const blobOf = ({ type, content }: OutFile) => new Blob([content as BlobPart], { type })

/** In milliseconds. Some browsers read the file only after the user has answered their dialog. */
const DIALOG_TIME = 60_000

function openAddress(file: OutFile) {
  const address = URL.createObjectURL(blobOf(file))
  setTimeout(() => URL.revokeObjectURL(address), DIALOG_TIME)
  return address
}

export const saveFile: Deliver = async (file) => {
  const link = document.createElement('a')
  link.href = openAddress(file)
  link.download = file.name
  link.click()
  return file.name
}

/** Browsers that can't share files save them. */
export const shareFile: Deliver = async (file) => {
  const files = [new File([blobOf(file)], file.name, { type: file.type })]
  if (!navigator.canShare?.({ files })) return saveFile(file)
  try {
    await navigator.share({ files })
  } catch (error) {
    // The user has closed the dialog.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error
  }
  return undefined
}

/** Prints a picture or an HTML page in a separate frame. Otherwise, the browser would print the whole screen. */
export const printFile: Deliver = async (file) => {
  const frame = document.createElement('iframe')
  // With `display: none`, browsers wouldn't print the frame.
  frame.style.cssText = 'position: absolute; width: 0; height: 0; border: 0; visibility: hidden'
  frame.ariaHidden = 'true'
  const isPage = file.type === 'text/html'
  // Scripts in the page must not run. Without "allow-modals", the browser wouldn't print.
  if (isPage) frame.setAttribute('sandbox', 'allow-same-origin allow-modals')
  frame.srcdoc = isPage ? String(file.content) : printPage(openAddress(file))
  document.body.append(frame)
  try {
    await new Promise((resolve) => frame.addEventListener('load', resolve))
    frame.contentWindow?.print()
  } finally {
    setTimeout(() => frame.remove(), DIALOG_TIME)
  }
  return undefined
}
