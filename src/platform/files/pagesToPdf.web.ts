import { A4, wholePage } from '@/core/files/writtenPages'
import { picturesToPdf } from '@/core/files/pdf'
import { drawMarkup, QUALITY } from './drawMarkup'
import type * as phone from './pagesToPdf'

/** Measures how high the browser draws a page, since a long note makes a page higher. */
async function openRuler(style: string) {
  const frame = document.createElement('iframe')
  frame.style.cssText = `position: absolute; width: ${A4.width}px; height: 0; border: 0; visibility: hidden`
  frame.ariaHidden = 'true'
  frame.setAttribute('sandbox', 'allow-same-origin')
  frame.srcdoc = wholePage({ style, pages: [] })
  const isLoaded = new Promise((resolve) => frame.addEventListener('load', resolve))
  document.body.append(frame)
  await isLoaded
  return {
    async measure(page: string) {
      const { body, fonts } = frame.contentDocument!
      body.innerHTML = page
      const height = () => body.firstElementChild?.scrollHeight ?? 0
      // The browser only loads fonts after a layout, which reading the height starts.
      height()
      await fonts.ready
      return height()
    },
    close: () => frame.remove(),
  }
}

/** Browsers can't write a PDF, but they can draw its pages as pictures. */
async function draw(style: string, page: string, height: number) {
  const markup = `<div xmlns="http://www.w3.org/1999/xhtml"><style>${style}</style>${page}</div>`
  const canvas = await drawMarkup(markup, { width: A4.width, height })
  // `toBlob` works in the background, so the screen doesn't freeze.
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', QUALITY))
  if (!file) throw new Error('The page could not be drawn')
  return new Uint8Array(await file.arrayBuffer())
}

export const pagesToPdf: phone.PagesToPdf = async ({ style, pages }) => {
  const ruler = await openRuler(style)
  const pictures: Uint8Array[] = []
  try {
    // One after another, since each page takes some 14 MB, and hundreds at once would freeze the screen.
    for (const page of pages) pictures.push(await draw(style, page, Math.max(A4.height, await ruler.measure(page))))
  } finally {
    ruler.close()
  }
  return picturesToPdf(pictures)
}
