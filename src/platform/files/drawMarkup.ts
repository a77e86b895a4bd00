/** As on a phone's screen, so that small text and QR codes can be read. */
export const DOTS_PER_PIXEL = 2

/** The greatest height of a JPEG picture. Longer pictures get fewer dots per pixel. */
const MAX_HEIGHT = 65_000

/** Characters that XML forbids, but that users' texts may contain. */
// oxlint-disable-next-line no-control-regex
const FORBIDDEN_IN_XML = /[\0-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff]/g

type Size = Readonly<{ width: number; height: number }>

export const QUALITY = 0.92

/**
 * Draws HTML on a canvas, to make a JPEG file of it. Browsers only allow that through an SVG picture, in which no
 * script runs and nothing is loaded from other servers.
 */
export async function drawMarkup(markup: string, { width, height }: Size) {
  const source =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" ` +
    `height="100%">${markup}</foreignObject></svg>`
  const image = new Image()
  const written = source.replace(FORBIDDEN_IN_XML, '').toWellFormed()
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(written)}`
  await image.decode()
  const scale = Math.min(DOTS_PER_PIXEL, MAX_HEIGHT / height)
  const canvas = document.createElement('canvas')
  canvas.width = width * scale
  canvas.height = height * scale
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height)
  return canvas
}
