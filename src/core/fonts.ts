import { Fonts } from './constants'

export type FontSet = Readonly<Record<'Bold' | 'Light' | 'Medium' | 'Regular' | 'SemiBold' | 'Default', string>>

/** Font families for a language; the bank's server may name others for some of them. */
export function getFonts(platform: string, language: string, serverFonts: Readonly<Partial<FontSet>>): FontSet {
  const isIos = platform.toLowerCase() === 'ios'
  const { Bold, Regular } = Fonts[isIos ? 'Ios' : 'Android'][language === 'en' ? 'Segoe' : 'Pyidaungsu']
  const own = { Bold, Medium: Bold, SemiBold: Bold, Light: Regular, Regular, Default: isIos ? Regular : 'defaultFont' }
  return { ...own, ...serverFonts }
}
