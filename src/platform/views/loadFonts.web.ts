import { Asset } from 'expo-asset'
import { fontFiles } from './fontFiles'

/** Burmese letters, those of Myanmar's other languages, and the characters that join them. */
const BURMESE = 'U+1000-109F, U+200B-200D, U+25CC, U+A92E, U+A9E0-A9FE, U+AA60-AA7F'

const writeFace = ([name, file]: readonly [string, number]) => {
  const letters = name.startsWith('NotoSansMyanmar') ? `unicode-range: ${BURMESE};` : ''
  return `@font-face { font-family: "${name}"; src: url("${Asset.fromModule(file).uri}"); font-display: swap; ${letters} }`
}

/**
 * Browsers load each font when they first draw a letter of it. Most users need only the Burmese fonts, or only the
 * rest.
 */
export async function loadFonts() {
  const style = document.createElement('style')
  style.textContent = Object.entries(fontFiles).map(writeFace).join('\n')
  document.head.append(style)
}
