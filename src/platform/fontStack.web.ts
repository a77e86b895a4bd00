import { fontFamilies } from '../core/fonts'

/** A browser takes letters that the font lacks from the next one in the list. */
export function fontStack(name: string) {
  const [, weight = 'Regular'] = name.split('-')
  const others = Object.values(fontFamilies).map((family) => `${family}-${weight}`)
  return [name, ...others.filter((other) => other !== name), 'sans-serif'].join(', ')
}
