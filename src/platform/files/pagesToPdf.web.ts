import { A4, wholePage } from '@/core/files/writtenPages'
import { picturesToPdf } from '@/core/files/pdf'
import { fromBase64 } from '@/core/values/base64'
import type * as phone from './pagesToPdf'

/** Small letters can still be read. */
const DOTS_PER_PIXEL = 2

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

/** A browser can't write a PDF by itself, but it can draw a page that stands in an SVG picture. No script runs there. */
async function draw(style: string, page: string, height: number) {
  const { width } = A4
  const source =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" ` +
    `height="100%"><div xmlns="http://www.w3.org/1999/xhtml"><style>${style}</style>${page}</div></foreignObject></svg>`
  const image = new Image()
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(source)}`
  await image.decode()
  const canvas = document.createElement('canvas')
  canvas.width = width * DOTS_PER_PIXEL
  canvas.height = height * DOTS_PER_PIXEL
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height)
  return fromBase64(canvas.toDataURL('image/jpeg', 0.92).split(',')[1] ?? '')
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
