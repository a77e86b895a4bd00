import type * as phone from './capture'

/** No less than a phone's, so that small letters and codes can be read. */
const DOTS_PER_PIXEL = 2

/** No JPEG picture is higher, so a long list gets fewer dots. */
const MOST_DOTS = 65_000

/** A canvas has proportional figures only: with others on the page, there would be gaps beside them. */
const PLAIN_FIGURES = '* { font-variant-numeric: normal !important }'

/** Loads its package when the first picture is taken. */
export const captureView: typeof phone.captureView = async (view) => {
  const { default: draw } = await import('html2canvas-pro')
  const element = view.current as unknown as HTMLElement
  const canvas = await draw(element, {
    logging: false,
    useCORS: true,
    scale: Math.min(Math.max(DOTS_PER_PIXEL, devicePixelRatio), MOST_DOTS / element.offsetHeight),
    onclone(document) {
      const style = document.createElement('style')
      style.textContent = PLAIN_FIGURES
      document.head.append(style)
    },
  })
  return canvas.toDataURL('image/jpeg', 0.92)
}
