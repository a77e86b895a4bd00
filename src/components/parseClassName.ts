import type { TextStyle } from 'react-native'
import { styleConfiguration } from '@/core/records/configured'
import { ensureContrast } from '@/core/theme/contrast'
import { parseFloatVal, parseIntVal } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { dimens } from '@/core/theme/dimensions'
import { getCardStyle } from './layout/CardView'
import type { Theme } from './theme'

type Token = (token: string, theme: Theme) => TextStyle

const fontSizes: Readonly<Record<string, number>> = {
  xl: 24,
  lg: dimens.largeText,
  md: dimens.mediumText,
  sm: dimens.smallText,
  xs: dimens.smallestText,
  '2x': 32,
  '3x': 48,
  '4x': 64,
  '5x': 80,
}

/** The app's three font weights for those that the bank names. */
const weights: Readonly<Record<string, keyof Theme['fonts']>> = {
  extralight: 'regular',
  light: 'regular',
  regular: 'regular',
  medium: 'semibold',
  semibold: 'semibold',
  bold: 'bold',
  extrabold: 'bold',
  black: 'bold',
}

const sides: Readonly<Record<string, readonly string[]>> = {
  t: ['Top'],
  b: ['Bottom'],
  l: ['Left'],
  r: ['Right'],
  x: ['Left', 'Right'],
  y: ['Top', 'Bottom'],
}

/** Android closes the app if one of these is a text, such as "1.5" or "2px". */
const NUMERIC = /^(opacity|elevation|zIndex|fontSize|letterSpacing|(border|outline)\w*(Width|Offset|Radius))$/

/** "fontSize:14,color:#1E2027" */
function pairs(token: string, { size }: Theme): TextStyle {
  const style = Object.entries(styleConfiguration(token, size))
  const safe = style.map(([name, value]) => [name, NUMERIC.test(name) ? parseFloatVal(value) : value] as const)
  return Object.fromEntries(safe.filter(([, value]) => !Number.isNaN(value)))
}

/** "mx-2", "p-3" */
const space: Token = (token, { size }) => {
  const [prefix = '', number, ...more] = token.split('-')
  if (!number || more.length > 0) return {}
  const property = prefix.startsWith('m') ? 'margin' : 'padding'
  const chosen = sides[prefix.charAt(1)] ?? ['Top', 'Bottom', 'Left', 'Right']
  return Object.fromEntries(chosen.map((side) => [property + side, size(parseFloatVal(number))]))
}

/** "font-lg", "fs-14", "fw-bold" */
const font: Token = (token, { size, fonts }) => {
  const [kind, value = '', more] = token.split('-')
  const fontSize = kind === 'font' ? readOwn(fontSizes, value) : kind === 'fs' ? parseIntVal(value) : undefined
  if (fontSize) return { fontSize: size(fontSize) }
  if (kind !== 'fw') return {}
  if (value === 'semi' && more === 'bold') return { fontFamily: fonts.semibold }
  return value === 'bold' ? { fontFamily: fonts.bold } : value === 'normal' ? { fontFamily: fonts.regular } : {}
}

/** Only the last part counts, which names a weight. The font is always the app's. */
function family(token: string, { fonts }: Theme): TextStyle {
  const weight = readOwn(weights, token.toLowerCase().split('-').at(-1) ?? '')
  return weight ? { fontFamily: fonts[weight] } : {}
}

function flex(token: string): TextStyle {
  const [, value, ...more] = token.split('-')
  return value && more.length === 0 ? { flex: parseFloatVal(value) } : {}
}

/** White text on a colour of the theme, which is darkened until the text is readable. */
const badge =
  (colour: 'accent' | 'failRed' | 'yellow') =>
  ({ colors, uiColors }: Theme): TextStyle => ({
    color: uiColors.white,
    backgroundColor: ensureContrast(colors[colour], '#fff'),
  })

const named: Readonly<Record<string, (theme: Theme) => TextStyle>> = {
  'passbook-header-background': ({ uiColors }) => ({ backgroundColor: uiColors.chip }),
  'transaction-detail-success-badge': badge('accent'),
  'transaction-detail-failed-badge': badge('failRed'),
  'transaction-detail-pending-badge': badge('yellow'),
  'transaction-detail-accent-badge': badge('accent'),
  'text-color-green': ({ uiColors }) => ({ color: uiColors.moneyIn }),
  'text-color-accent': ({ uiColors }) => ({ color: uiColors.accentText }),
  'text-color-primary': ({ uiColors }) => ({ color: uiColors.text }),
  'text-color-secondary': ({ uiColors }) => ({ color: uiColors.textMuted }),
  card: getCardStyle,
  'card-full-width': (theme) => ({ ...getCardStyle(theme), marginHorizontal: -theme.space(4) }),
  'label-with-border': (theme) => ({
    ...getCardStyle(theme),
    backgroundColor: theme.uiColors.surfaceMuted,
    borderWidth: 1,
    borderColor: theme.uiColors.accent,
  }),
  'badge-accent': ({ uiColors }) => ({ backgroundColor: uiColors.accentBackground }),
  'badge-grey': ({ colors }) => ({ backgroundColor: colors.darkGrey }),
}

/** The first row whose pattern fits a class reads it. */
const families: readonly (readonly [RegExp, Token])[] = [
  [/[:,]/, pairs],
  [/flex/, flex],
  [/^[mp][tblrxy]?-/, space],
  [/font-|fs-|fw-/, font],
  [/montserrat|iran|titillium/i, family],
  [/^/, (token, theme) => readOwn(named, token)?.(theme) ?? {}],
]

/** The style for class names of the bank, such as "card mx-2 fw-bold". Later classes replace earlier ones. */
export const parseClassName = (classes: string | undefined, theme: Theme): TextStyle =>
  Object.assign(
    {},
    ...(classes ?? '').split(' ').map((token) => families.find(([looks]) => looks.test(token))?.[1](token, theme)),
  ) as TextStyle
