import { logger } from '@/core/log/logger'
import { readFont } from '@/platform/views/fontFiles'
import { cssValue } from './css'

const written = new Map<string, Promise<string>>()

/**
 * The CSS rules for a packaged font. They contain the font itself, because a page can't read the app's files. Without a
 * bold font, browsers thicken the regular letters.
 */
export function generateAssetsFontCss(fontName: string, boldFontName?: string) {
  const key = `${fontName} ${boldFontName}`
  const rules = written.get(key) ?? write(fontName, boldFontName)
  written.set(key, rules)
  return rules
}

async function write(fontName: string, boldFontName?: string) {
  const regular = await writeFace(fontName, fontName, 'normal')
  return boldFontName ? regular + (await writeFace(fontName, boldFontName, 'bold')) : regular
}

/** Prefers the packaged font, since the phone's font of that name may lack letters. */
async function writeFace(family: string, fontName: string, weight: string) {
  const data = await readFont(fontName).catch((error) => logger('The font can not be read', error))
  const source = data ? `url(data:font/ttf;base64,${data}) format('truetype')` : `local('${cssValue(fontName)}')`
  return `@font-face{font-family:${cssValue(family)};font-weight:${weight};src:${source}}\n`
}
