import type { TextStyle } from 'react-native'
import { parseClassName } from '@/components/parseClassName'
import type { Theme } from '@/components/theme'
import { ensureContrast } from '@/core/theme/contrast'
import { asText, parseIntVal } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import type { FieldOptions } from '@/forms/page/types'

type WordsLook = Pick<FieldOptions, 'className' | 'color' | 'fontSize' | 'fontStyle'>

const fontStyles: Readonly<Record<string, (theme: Theme) => TextStyle>> = {
  bold: ({ fonts }) => ({ fontFamily: fonts.bold }),
  italic: () => ({ fontStyle: 'italic' }),
  underline: () => ({ textDecorationLine: 'underline' }),
}

export function fontSizeStyle({ fontSize }: WordsLook, { size }: Theme): TextStyle {
  const letter = size(parseIntVal(fontSize))
  return letter > 0 ? { fontSize: letter } : {}
}

/** The colour that these classes set behind the words. */
export function backgroundOf(className: string | undefined, theme: Theme) {
  const { backgroundColor } = parseClassName(className, theme)
  return typeof backgroundColor === 'string' ? backgroundColor : undefined
}

/** The text style that the page configures. */
export function wordsStyle(options: WordsLook, theme: Theme): TextStyle {
  const { className = '', color, fontStyle = [] } = options
  return Object.assign(
    fontSizeStyle(options, theme),
    className.includes('label-font-weight-normal') && { fontFamily: theme.fonts.regular },
    color !== undefined && {
      color: ensureContrast(color, backgroundOf(className, theme) ?? theme.uiColors.background),
    },
    ...fontStyle.map((name) => readOwn(fontStyles, asText(name).toLowerCase())?.(theme)),
  ) as TextStyle
}

/** The same, on top of the styles of its classes. */
export const classedStyle = (options: WordsLook, theme: Theme): TextStyle => ({
  ...parseClassName(options.className, theme),
  ...wordsStyle(options, theme),
})

/** The average width of an amount's characters, relative to the font size. Digits are wider, commas are narrower. */
const CHARACTER_WIDTH = 0.57

/** The font size in which an amount of this length fits into the width, at most the usual one. */
export const fitFontSize = (length: number, width: number, usual: number) =>
  Math.min(usual, width / (CHARACTER_WIDTH * length))
