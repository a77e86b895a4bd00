import { contrast, isDark, mix, readable } from './contrast'
import type { ThemeColors } from './themeColors'

/** Greys that no theme of the bank's names. */
const greys = {
  light: { card: '#ffffff', pale: '#f6f6f6', chip: '#eeeeee', disabled: '#e2e2e2', line: '#e2e2e2' },
  night: { card: '#474747', pale: '#404040', chip: '#474747', disabled: '#5a5a5a', line: '#5c5f63' },
}
const NIGHT_PAGE = '#373737'

/** As much of the second accent, up to 15 %, as white words on it allow. */
function lighten(ground: string, accentSecond: string) {
  for (let share = 0.15; share > 0; share -= 0.01) {
    const lit = mix(ground, accentSecond, share)
    if (contrast(lit, '#fff') >= 4.5) return lit
  }
  return ground
}

/**
 * What to draw with. Each ink stands out from its ground, whatever the theme: words by 4.5 to 1, edges of fields by
 * 3 to 1.
 */
export function inksOf(colors: ThemeColors, isNight: boolean) {
  const page = isNight ? NIGHT_PAGE : colors.background
  const isDarkPage = isDark(page)
  const grey = isDarkPage ? greys.night : greys.light
  // Words stand on cards and rows, too, which at night are lighter than the page, and else darker.
  const ground = isDarkPage ? grey.card : contrast(page, '#000') < contrast(grey.pale, '#000') ? page : grey.pale
  const accentGround = readable(colors.accent, '#fff', 4.8)
  return {
    ...grey,
    page,
    /** Under white words. */
    ground: accentGround,
    /** The light at a button's top. */
    lit: lighten(accentGround, colors.accentSecond),
    /** The accent as words, and as the first ink of icons. */
    tone: readable(isDarkPage ? colors.accent : accentGround, ground),
    accent: isDarkPage ? readable(colors.accent, ground) : colors.accent,
    /** The second ink of icons. At night the two change places. */
    second: isDarkPage ? readable(colors.accent, ground, 3) : colors.accentSecond,
    tint: isDarkPage ? grey.card : colors.accentThird,
    /** For what must not be misread: names, amounts, typed text, titles. */
    ink: isDarkPage ? '#ffffff' : '#1e2027',
    /** For what explains: labels, times, help. */
    quiet: readable(colors.textPrimary, ground),
    off: readable(colors.disableText, grey.disabled),
    border: readable(isDarkPage ? colors.separator : '#b4b4b4', page, 3),
    moneyIn: readable(colors.green, ground),
    moneyOut: readable(colors.failRed, ground),
    /** What isn't settled yet. */
    late: readable(colors.yellow, ground),
    error: readable(colors.red, ground),
    white: '#ffffff',
    /** On white, at night, too. */
    black: '#1e2027',
  }
}

type Inks = ReturnType<typeof inksOf>
export type Ink = keyof Inks
