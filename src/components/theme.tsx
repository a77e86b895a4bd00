import { createContext, use, useEffect, useMemo } from 'react'
import type { ReactNode } from 'react'
import { normalizePixels } from '@/core/theme/dimensions'
import { contrast } from '@/core/theme/contrast'
import { getFonts, isBurmese } from '@/core/theme/fonts'
import type { FontSet } from '@/core/theme/fonts'
import { uiColorsOf } from '@/core/theme/uiColors'
import { themeColors } from '@/core/theme/themeColors'
import type { ThemeColors } from '@/core/theme/themeColors'
import { strings, useText } from '@/localisation/strings'
import { flavour } from '@/platform/app/build'
import { useAppWindow } from '@/platform/screen/appWindow'
import { setFocusRing } from '@/platform/screen/focusRing'
import { fontStack } from '@/platform/views/fontStack'
import { Mirror } from '@/platform/screen/mirror'
import { setNight } from '@/platform/screen/night'
import { usePreference } from '@/store/preferences'

/** Base sizes of text and lines. */
const latin = { title: [28, 33], figure: [21, 25], heading: [17, 22], body: [13, 18], caption: [11, 15] } as const
/** Burmese letters are taller, so headings are a step smaller. */
const burmese = { title: [24, 42], figure: [20, 34], heading: [15, 27], body: [13, 23], caption: [11, 18] } as const

export type TextKind = keyof typeof latin

const forEachKind = <Value,>(value: (kind: TextKind) => Value) =>
  Object.fromEntries(Object.keys(latin).map((kind) => [kind, value(kind as TextKind)])) as Readonly<
    Record<TextKind, Value>
  >

function textStyles(language: string, size: (base: number) => number) {
  const sizes = isBurmese(language) ? burmese : latin
  return {
    text: forEachKind((kind) => ({ fontSize: size(sizes[kind][0]), lineHeight: size(sizes[kind][1]) })),
    /** Line heights for Burmese text, whatever the app's language. */
    tallLines: forEachKind((kind) => size((sizes[kind][0] * burmese[kind][1]) / burmese[kind][0])),
  }
}

function makeTheme(colors: ThemeColors, mode: string, width: number, language: string, serverFonts: Partial<FontSet>) {
  const isNight = mode === 'nightTheme'
  const size = (base: number) => normalizePixels(base, width)
  const fonts = getFonts(language, serverFonts)
  const uiColors = uiColorsOf(colors, isNight)
  const radius = { field: size(8), card: size(10), sheet: size(17) }
  return {
    /** The bank's theme. Draw texts and edges with `uiColors`, which are always readable. */
    colors,
    uiColors,
    isNight,
    /** Converts a base size, such as those of `dimens`, to pixels in this window. */
    size,
    /** Steps of 6 pixels on a phone: 1, 2, 3, 4, 6 and 8 are in use. */
    space: (steps: number) => size(5 * steps),
    radius,
    /** For a page that begins on the accent colour, or over another page. */
    sheet: {
      backgroundColor: uiColors.background,
      borderTopStartRadius: radius.sheet,
      borderTopEndRadius: radius.sheet,
    },
    shadow: isNight
      ? { card: 'none', button: 'none', floating: 'none' }
      : {
          card: '0 2px 10px rgba(30, 32, 39, 0.1)',
          button: '0 2px 8px rgba(30, 32, 39, 0.16)',
          floating: '0 8px 24px rgba(30, 32, 39, 0.16)',
        },
    /** Sizes of an icon: in rows and fields, in bars and actions, on tiles, for an outcome. */
    icon: { row: size(20), bar: size(25), tile: size(30), outcome: size(53) },
    /** The smallest side of a touch area. */
    touch: Math.max(44, size(40)),
    ...textStyles(language, size),
    fonts: {
      regular: fontStack(fonts.Regular),
      semibold: fontStack(fonts.SemiBold),
      bold: fontStack(fonts.Bold),
    },
    language,
  }
}

export type Theme = ReturnType<typeof makeTheme>

/** The width of a phone in portrait. */
const UPRIGHT = 390

const usual = makeTheme(themeColors('lightTheme', 'theme1', [], flavour), 'lightTheme', UPRIGHT, 'en', {})

/** `paper` is the same theme with dark text on white, for everything that leaves the app, and for icons on white. */
const ThemeContext = createContext({ theme: usual, paper: usual })

/**
 * The theme depends on the user's choice, the bank's themes, the window and the language. Use this once, round the app.
 */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const mode = usePreference('KEY_Theme')
  const type = usePreference('KEY_ThemeType')
  const serverThemes = usePreference('KEY_THEME_JSON')
  const serverFonts = usePreference('KEY_FONT_JSON')
  const window = useAppWindow()
  // In landscape, a phone draws everything as large as in portrait. Otherwise, bars would fill the screen.
  const width = window.isFlat ? Math.min(window.width, UPRIGHT) : window.width
  const texts = useText()
  const themes = useMemo(
    () => {
      const make = (own: string, changes?: Partial<ThemeColors>) => {
        const colors = { ...themeColors(own, type, serverThemes, flavour), ...changes }
        return makeTheme(colors, own, width, strings.getLanguage(), serverFonts)
      }
      const shown = make(mode)
      const isPaper = contrast(shown.uiColors.background, '#fff') === 1
      return { theme: shown, paper: isPaper ? shown : make('lightTheme', { background: '#ffffff' }) }
    },
    // New texts create a new theme, so that all components that use the theme are redrawn.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [mode, type, serverThemes, width, serverFonts, texts],
  )
  const { theme } = themes
  useEffect(() => setFocusRing(theme.uiColors.accent, theme.uiColors.background), [theme])
  useEffect(() => setNight(theme.isNight), [theme.isNight])
  return (
    <ThemeContext value={themes}>
      <Mirror>{children}</Mirror>
    </ThemeContext>
  )
}

/** Colours, sizes and text styles to draw with. */
export const useTheme = () => use(ThemeContext).theme

/** The same for what is printed, saved or shared. */
export const usePaper = () => use(ThemeContext).paper

/** While `isPaper` is true, its children use the `paper` theme. */
export function PaperTheme({ isPaper, children }: { isPaper: boolean; children: ReactNode }) {
  const themes = use(ThemeContext)
  const onPaper = useMemo(() => ({ theme: themes.paper, paper: themes.paper }), [themes])
  return <ThemeContext value={isPaper ? onPaper : themes}>{children}</ThemeContext>
}

const made = new WeakMap<Theme, Map<unknown, unknown>>()

/** Styles of one component, made once for each theme: `const styles = useStyles(makeStyles)`. */
export function useStyles<Styles>(make: (theme: Theme) => Styles): Styles {
  const theme = useTheme()
  const ofTheme = made.get(theme) ?? new Map<unknown, unknown>()
  made.set(theme, ofTheme)
  if (!ofTheme.has(make)) ofTheme.set(make, make(theme))
  return ofTheme.get(make) as Styles
}
