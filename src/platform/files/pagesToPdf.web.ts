import { A4, wholePage } from '@/core/files/writtenPages'
import { picturesToPdf } from '@/core/files/pdf'
import { fromBase64 } from '@/core/values/base64'
import { drawMarkup } from './drawMarkup'
import type * as phone from './pagesToPdf'

/** The height of each page as the browser would draw it: a long note makes its page higher. */
async function measure(html: string) {
  const frame = document.createElement('iframe')
  frame.style.cssText = `position: absolute; width: ${A4.width}px; height: 0; border: 0; visibility: hidden`
  frame.ariaHidden = 'true'
  frame.setAttribute('sandbox', 'allow-same-origin')
  frame.srcdoc = html
  const isLoaded = new Promise((resolve) => frame.addEventListener('load', resolve))
  document.body.append(frame)
  try {
    await isLoaded
    await frame.contentDocument?.fonts.ready
    return [...(frame.contentDocument?.querySelectorAll('.page') ?? [])].map((page) => page.scrollHeight)
  } finally {
    frame.remove()
  }
}

/** A browser can't write a PDF by itself, but it can draw its pages. */
async function draw(style: string, page: string, height: number) {
  const markup = `<div xmlns="http://www.w3.org/1999/xhtml"><style>${style}</style>${page}</div>`
  const picture = await drawMarkup(markup, { width: A4.width, height })
  return fromBase64(picture.split(',')[1] ?? '')
}

export const pagesToPdf: phone.PagesToPdf = async (pages) => {
  const heights = await measure(wholePage(pages))
  const pictures: Uint8Array[] = []
  // One after another: each takes some 14 MB while it is drawn.
  for (const [place, page] of pages.pages.entries()) {
    pictures.push(await draw(pages.style, page, Math.max(A4.height, heights[place] ?? 0)))
  }
  return picturesToPdf(pictures)
}
