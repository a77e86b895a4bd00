type Weight = 'Regular' | 'SemiBold' | 'Bold'
export type FontSet = Readonly<Record<Weight | 'Light' | 'Medium' | 'Default', string>>

/** The two font families that are built into the app. */
export const fontFamilies = { latin: 'Figtree', burmese: 'NotoSansMyanmar' } as const

/** The fonts for a language. The bank's server may replace some of them. */
export function getFonts(language: string, serverFonts: Readonly<Partial<FontSet>> = {}): FontSet {
  const family = isBurmese(language) ? fontFamilies.burmese : fontFamilies.latin
  const own: Record<Weight, string> = {
    Regular: `${family}-Regular`,
    SemiBold: `${family}-SemiBold`,
    Bold: `${family}-Bold`,
  }
  return { ...own, Light: own.Regular, Default: own.Regular, Medium: own.SemiBold, ...serverFonts }
}

/** Phones call Burmese "my", the bank calls it "mm". */
export const isBurmese = (language: string) => language === 'mm' || language === 'my'

export const hasBurmese = (words: string) => /[\u1000-\u109f]/.test(words)
