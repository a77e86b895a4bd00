import type { OutFile } from '@/core/files/outFile'
import { printPage } from '@/core/files/printPage'
import type { Deliver } from './deliver'

const blobOf = ({ type, content }: OutFile) => new Blob([content as BlobPart], { type })

/** Some browsers go on while their dialog is open, and need the file once the user has answered. In milliseconds. */
const ANSWERED = 60_000

function openAddress(file: OutFile) {
  const address = URL.createObjectURL(blobOf(file))
  setTimeout(() => URL.revokeObjectURL(address), ANSWERED)
  return address
}

export const saveFile: Deliver = async (file) => {
  const link = document.createElement('a')
  link.href = openAddress(file)
  link.download = file.name
  link.click()
  return file.name
}

/** Browsers that share no files save them. */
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

/** Prints a picture or a written page from a frame of its own, or the whole screen would be printed. */
export const printFile: Deliver = async (file) => {
  const frame = document.createElement('iframe')
  // Browsers print nothing of a frame that has no place on the page.
  frame.style.cssText = 'position: absolute; width: 0; height: 0; border: 0; visibility: hidden'
  frame.ariaHidden = 'true'
  const isPage = file.type === 'text/html'
  // No script of a written page runs. Without the second word, nothing is printed.
  if (isPage) frame.setAttribute('sandbox', 'allow-same-origin allow-modals')
  frame.srcdoc = isPage ? String(file.content) : printPage(openAddress(file))
  document.body.append(frame)
  try {
    await new Promise((resolve) => frame.addEventListener('load', resolve))
    frame.contentWindow?.print()
  } finally {
    setTimeout(() => frame.remove(), ANSWERED)
  }
  return undefined
}
