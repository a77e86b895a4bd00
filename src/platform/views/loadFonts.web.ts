import { Asset } from 'expo-asset'
import { fontFiles } from './fontFiles'

/** Burmese letters, also those of the country's other languages, and the signs that join them. */
const BURMESE = 'U+1000-109F, U+200B-200D, U+25CC, U+A92E, U+A9E0-A9FE, U+AA60-AA7F'

const writeFace = ([name, file]: readonly [string, number]) => {
  const letters = name.startsWith('NotoSansMyanmar') ? `unicode-range: ${BURMESE};` : ''
  return `@font-face { font-family: "${name}"; src: url("${Asset.fromModule(file).uri}"); font-display: swap; ${letters} }`
}

/** The browser fetches each font when it first draws a letter of it. Most people never need the Burmese ones, or no others. */
export async function loadFonts() {
  const style = document.createElement('style')
  style.textContent = Object.entries(fontFiles).map(writeFace).join('\n')
  document.head.append(style)
}
