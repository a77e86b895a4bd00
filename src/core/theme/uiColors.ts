import { contrast, isDark, mix, ensureContrast } from './contrast'
import type { ThemeColors } from './themeColors'

/** Greys that the bank's themes don't have. */
const greys = {
  light: { card: '#ffffff', surfaceMuted: '#f6f6f6', chip: '#eeeeee', disabled: '#e2e2e2', divider: '#e2e2e2' },
  night: { card: '#474747', surfaceMuted: '#404040', chip: '#474747', disabled: '#5a5a5a', divider: '#5c5f63' },
}
const NIGHT_PAGE = '#373737'

/** Mixes in up to 15 % of the second accent, as long as white text on it stays readable. */
function lighten(background: string, accentSecond: string) {
  for (let share = 0.15; share > 0; share -= 0.01) {
    const highlight = mix(background, accentSecond, share)
    if (contrast(highlight, '#fff') >= 4.5) return highlight
  }
  return background
}

/**
 * The colours to draw with. With every theme, texts have a contrast of at least 4.5 to 1 to their background, and
 * edges of fields one of 3 to 1.
 */
export function uiColorsOf(colors: ThemeColors, isNight: boolean) {
  const background = isNight ? NIGHT_PAGE : colors.background
  const isDarkPage = isDark(background)
  const grey = isDarkPage ? greys.night : greys.light
  // Texts also stand on cards and rows, which are lighter than the page at night, and darker by day.
  const surface = isDarkPage
    ? grey.card
    : contrast(background, '#000') < contrast(grey.surfaceMuted, '#000')
      ? background
      : grey.surfaceMuted
  const accentBackground = ensureContrast(colors.accent, '#fff', 4.8)
  return {
    ...grey,
    background,
    /** Behind white text. */
    accentBackground,
    /** The light at a button's top. */
    accentHighlight: lighten(accentBackground, colors.accentSecond),
    /** The accent for texts, and the first colour of icons. */
    accentText: ensureContrast(isDarkPage ? colors.accent : accentBackground, surface),
    accent: isDarkPage ? ensureContrast(colors.accent, surface) : colors.accent,
    /** The second colour of icons. At night the two are swapped. */
    iconSecondary: isDarkPage ? ensureContrast(colors.accent, surface, 3) : colors.accentSecond,
    accentTint: isDarkPage ? grey.card : colors.accentThird,
    /** For names, amounts, typed text and titles. */
    text: isDarkPage ? '#ffffff' : '#1e2027',
    /** For labels, times and help. */
    textMuted: ensureContrast(colors.textPrimary, surface),
    textDisabled: ensureContrast(colors.disableText, grey.disabled),
    border: ensureContrast(isDarkPage ? colors.separator : '#b4b4b4', background, 3),
    moneyIn: ensureContrast(colors.green, surface),
    moneyOut: ensureContrast(colors.failRed, surface),
    /** For pending payments. */
    pending: ensureContrast(colors.yellow, surface),
    error: ensureContrast(colors.red, surface),
    white: '#ffffff',
    /** For texts on white, also at night. */
    black: '#1e2027',
  }
}

type UiColors = ReturnType<typeof uiColorsOf>
export type UiColor = keyof UiColors
