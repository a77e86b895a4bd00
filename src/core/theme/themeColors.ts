import { accents, lightColours, nightColours, palettes } from './colours'
import { flavourRow } from '../constants'
import { isColour } from './contrast'

type Palette = typeof palettes.lightTheme & { accent: string; successGreen: string; activeBoxColor: string }

export type ThemeColors = Readonly<typeof lightColours & Palette & { accentThird: string; accentOpacity: string }>

/** A theme of the bank. The app uses the first one whose `default` is 1. */
type ServerTheme = {
  default: number | string
  primaryColor: string
  secondaryColor: string
  textPrimary: string
  textSecondary: string
  backgroundColor: string
}
type LooseTheme = Partial<Record<keyof ServerTheme, unknown>> | null | undefined

/** Replaces a colour that the app can't read, since it couldn't ensure a contrast to it. */
const choose = (configured: unknown, own: string) =>
  typeof configured === 'string' && isColour(configured) ? configured : own

function findActiveTheme(serverThemes: unknown) {
  const themes: LooseTheme[] = Array.isArray(serverThemes) ? serverThemes : []
  return themes.find((theme) => Number(theme?.default) === 1)
}

/** Whether the bank's accent replaces the one that the user has chosen. */
export const hasBankAccent = (serverThemes: unknown) => choose(findActiveTheme(serverThemes)?.primaryColor, '') !== ''

function palette(mode: keyof typeof palettes, ownAccent: string, serverThemes: unknown): Palette {
  const server = findActiveTheme(serverThemes)
  const own = palettes[mode]
  const accent = choose(server?.primaryColor, ownAccent)
  return {
    accent,
    successGreen: accent,
    activeBoxColor: accent,
    accentSecond: choose(server?.secondaryColor, own.accentSecond),
    textPrimary: choose(server?.textPrimary, own.textPrimary),
    textSecondary: choose(server?.textSecondary, own.textSecondary),
    background: choose(server?.backgroundColor, own.background),
  }
}

type Choice = [mode: string, type: string, serverThemes: unknown, flavour: string]

function mix(...[mode, type, serverThemes, flavour]: Choice): ThemeColors {
  const isNight = mode === 'nightTheme'
  const { accent, accentThird, accentOpacity } = flavourRow(flavour)
  const ownAccent = Object.hasOwn(accents, type) ? accents[type as keyof typeof accents] : accent
  return Object.freeze({
    ...lightColours,
    ...(isNight && nightColours),
    ...palette(isNight ? 'nightTheme' : 'lightTheme', ownAccent, serverThemes),
    accentThird,
    accentOpacity,
  })
}

let last: { choice: Choice; colours: ThemeColors } | undefined

/** The colours of a theme. The same choice gives the same record, so that nothing is redrawn. */
export function themeColors(...choice: Choice): ThemeColors {
  if (!last?.choice.every((value, index) => value === choice[index])) last = { choice, colours: mix(...choice) }
  return last.colours
}
