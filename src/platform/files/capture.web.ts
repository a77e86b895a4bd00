import type * as phone from './capture'
import { DOTS_PER_PIXEL, drawMarkup, QUALITY } from './drawMarkup'
import { readBase64 } from './readBase64'

/** Gives a PNG picture as a data URL, since some browsers draw other formats too late inside an SVG picture. */
async function redraw(address: string, places: readonly HTMLImageElement[]) {
  const image = new Image()
  image.crossOrigin = 'anonymous'
  image.src = address
  await image.decode()
  const { naturalWidth, naturalHeight } = image
  const sizes = places.flatMap(({ width, height }) => [width / naturalWidth, height / naturalHeight])
  const canvas = document.createElement('canvas')
  canvas.width = Math.ceil(naturalWidth * DOTS_PER_PIXEL * Math.max(...sizes))
  canvas.height = Math.ceil(naturalHeight * DOTS_PER_PIXEL * Math.max(...sizes))
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height)
  return canvas.toDataURL()
}

/** Converts each picture once, even if the view shows it several times. One that can't be loaded stays empty. */
async function embedPictures(element: HTMLElement, copy: HTMLElement) {
  const places = [...element.querySelectorAll('img')]
  const addresses = [...new Set(places.map(({ src }) => src))]
  const contents = await Promise.all(
    addresses.map((address) => {
      const those = places.filter(({ src }) => src === address)
      return redraw(address, those).catch(() => '')
    }),
  )
  copy.querySelectorAll('img').forEach((picture, position) => {
    const content = contents[addresses.indexOf(places[position]!.src)]
    if (content) picture.setAttribute('src', content)
    // Otherwise, the browser would draw its icon for a broken picture.
    else picture.style.visibility = 'hidden'
  })
}

/** The copy can't be scrolled, so this moves its content instead. */
function keepScrolled(element: HTMLElement, copy: HTMLElement) {
  const copies = copy.querySelectorAll('*')
  element.querySelectorAll('*').forEach(({ scrollLeft, scrollTop }, position) => {
    if (scrollLeft === 0 && scrollTop === 0) return
    for (const child of copies[position]!.children) {
      ;(child as HTMLElement).style.translate = `${-scrollLeft}px ${-scrollTop}px`
    }
  })
}

/** Draws also the parts that the browser skips while they are off screen, and no scroll bars. */
const CAPTURE_STYLE = '* { scrollbar-width: none !important; content-visibility: visible !important }'

const nameOf = (family: string) => family.replace(/["']/g, '')
const isFont = (rule: CSSRule) => rule instanceof CSSFontFaceRule

/** Embeds only the fonts that the browser has loaded, since no text uses the others. */
async function embedFonts(rules: readonly CSSRule[]) {
  const loaded = new Set([...document.fonts].map(({ family, status }) => status === 'loaded' && nameOf(family)))
  const fonts = rules.filter(isFont).map(({ cssText, style }) => {
    const [, address = ''] = /url\("?([^")]+)/.exec(style.getPropertyValue('src')) ?? []
    return { name: nameOf(style.getPropertyValue('font-family')), cssText, address }
  })
  /** If a font can't be read, the browser draws its text in a system font. */
  const embedFont = async ({ name, cssText, address }: (typeof fonts)[number]) => {
    const content = await readBase64(address).catch(() => '')
    return { name, rule: content && cssText.replace(address, `data:font/ttf;base64,${content}`) }
  }
  return Promise.all(fonts.filter(({ name }) => loaded.has(name)).map(embedFont))
}

/** Copies the view's elements into an SVG picture, and has the browser draw that. */
export const captureView: typeof phone.captureView = async (view) => {
  const element = view.current as unknown as HTMLElement
  const { offsetWidth: width, offsetHeight: height } = element
  // In a document that isn't displayed, copied pictures aren't loaded again.
  const inert = document.implementation.createHTMLDocument()
  const make = (tag: string, style: string, content = '') => {
    const made = inert.createElement(tag)
    made.style.cssText = style
    made.textContent = content
    return made
  }
  const page = make('div', `display: flex; flex-direction: column; width: ${width}px; height: ${height}px`)
  page.dir = getComputedStyle(element).direction
  const copy = inert.importNode(element, true)
  page.append(copy)
  keepScrolled(element, copy)
  await embedPictures(element, copy)

  const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules])
  const fonts = await embedFonts(rules)
  const styles = [
    ...fonts.map(({ rule }) => rule),
    ...rules.filter((rule) => !isFont(rule)).map((rule) => rule.cssText),
    CAPTURE_STYLE,
  ]
  // The browser waits for a font only if some text names it first, and begins with a letter of that font.
  const letters = fonts.map(({ name }) => make('p', `position: absolute; opacity: 0; font-family: "${name}"`, '\u1000'))
  page.prepend(make('style', '', styles.join('\n')), ...letters)
  const canvas = await drawMarkup(new XMLSerializer().serializeToString(page), { width, height })
  return canvas.toDataURL('image/jpeg', QUALITY)
}
