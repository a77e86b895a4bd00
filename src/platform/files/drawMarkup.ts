/** As many as a phone has, so that small letters and codes can be read. */
export const DOTS_PER_PIXEL = 2

/** No JPEG picture is higher, so a long one gets fewer dots. */
const MOST_DOTS = 65_000

/** What no XML may hold, though people's words may. */
// oxlint-disable-next-line no-control-regex
const UNWRITABLE = /[\0-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff]/g

type Size = Readonly<{ width: number; height: number }>

export const QUALITY = 0.92

/**
 * A picture of markup, to be made a JPEG file. Browsers draw markup only where it stands in an SVG picture: no script
 * runs there, and nothing is loaded from outside.
 */
export async function drawMarkup(markup: string, { width, height }: Size) {
  const source =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" ` +
    `height="100%">${markup}</foreignObject></svg>`
  const image = new Image()
  const written = source.replace(UNWRITABLE, '').toWellFormed()
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(written)}`
  await image.decode()
  const scale = Math.min(DOTS_PER_PIXEL, MOST_DOTS / height)
  const canvas = document.createElement('canvas')
  canvas.width = width * scale
  canvas.height = height * scale
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height)
  return canvas
}
