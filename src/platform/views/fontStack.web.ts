import { fontFamilies } from '@/core/theme/fonts'

/**
 * Browsers take letters that a font lacks from the next font in the list. So Latin letters and digits look the same in
 * every language.
 */
export function fontStack(name: string) {
  const [, weight = 'Regular'] = name.split('-')
  const packaged = Object.values(fontFamilies).map((family) => `${family}-${weight}`)
  return [...(packaged.includes(name) ? [] : [name]), ...packaged, 'sans-serif'].join(', ')
}
