import type * as phone from './capture'
import { DOTS_PER_PIXEL, drawMarkup, QUALITY } from './drawMarkup'
import { readBase64 } from './readBase64'

/** A PNG picture as a data address: within a picture, some browsers draw any other kind too late. */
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

/** Each picture is drawn once, in however many places it stands. One that can't be had stays empty. */
async function embedPictures(element: HTMLElement, copy: HTMLElement) {
  const places = [...element.querySelectorAll('img')]
  const addresses = [...new Set(places.map(({ src }) => src))]
  const contents = await Promise.all(
    addresses.map((address) => {
      const those = places.filter(({ src }) => src === address)
      return redraw(address, those).catch(() => '')
    }),
  )
  copy.querySelectorAll('img').forEach((picture, place) => {
    const content = contents[addresses.indexOf(places[place]!.src)]
    if (content) picture.setAttribute('src', content)
    // Else the browser would draw its sign for a broken picture.
    else picture.style.visibility = 'hidden'
  })
}

/** A copy is not scrolled, so what it holds moves instead. */
function keepScrolled(element: HTMLElement, copy: HTMLElement) {
  const copies = copy.querySelectorAll('*')
  element.querySelectorAll('*').forEach(({ scrollLeft, scrollTop }, place) => {
    if (scrollLeft === 0 && scrollTop === 0) return
    for (const child of copies[place]!.children) {
      ;(child as HTMLElement).style.translate = `${-scrollLeft}px ${-scrollTop}px`
    }
  })
}

/** Also what was out of sight is drawn, and no bar that scrolls it. */
const WHOLE = '* { scrollbar-width: none !important; content-visibility: visible !important }'

const nameOf = (family: string) => family.replace(/["']/g, '')
const isFont = (rule: CSSRule) => rule instanceof CSSFontFaceRule

/** The page's fonts, but for those that no letter has needed. */
async function embedFonts(rules: readonly CSSRule[]) {
  const loaded = new Set([...document.fonts].map(({ family, status }) => status === 'loaded' && nameOf(family)))
  const fonts = rules.filter(isFont).map(({ cssText, style }) => {
    const [, address = ''] = /url\("?([^")]+)/.exec(style.getPropertyValue('src')) ?? []
    return { name: nameOf(style.getPropertyValue('font-family')), cssText, address }
  })
  /** Without it, letters come from the system's own. */
  const embedFont = async ({ name, cssText, address }: (typeof fonts)[number]) => {
    const content = await readBase64(address).catch(() => '')
    return { name, rule: content && cssText.replace(address, `data:font/ttf;base64,${content}`) }
  }
  return Promise.all(fonts.filter(({ name }) => loaded.has(name)).map(embedFont))
}

/** The view's own elements, drawn once more by the browser. */
export const captureView: typeof phone.captureView = async (view) => {
  const element = view.current as unknown as HTMLElement
  const { offsetWidth: width, offsetHeight: height } = element
  // In a document that isn't shown, copies of pictures load nothing.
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
    WHOLE,
  ]
  // The browser waits for a font only if it stands first somewhere, and has the first letter there.
  const letters = fonts.map(({ name }) => make('p', `position: absolute; opacity: 0; font-family: "${name}"`, '\u1000'))
  page.prepend(make('style', '', styles.join('\n')), ...letters)
  const canvas = await drawMarkup(new XMLSerializer().serializeToString(page), { width, height })
  return canvas.toDataURL('image/jpeg', QUALITY)
}
