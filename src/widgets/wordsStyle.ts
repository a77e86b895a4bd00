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

export function letters({ fontSize }: WordsLook, { size, text }: Theme): TextStyle {
  const letter = size(parseIntVal(fontSize))
  if (!(letter > 0)) return {}
  return { fontSize: letter, lineHeight: Math.round((letter * text.body.lineHeight) / text.body.fontSize) }
}

/** How the page wants its words. */
export function wordsStyle(options: WordsLook, theme: Theme): TextStyle {
  const { className = '', color, fontStyle = [] } = options
  return Object.assign(
    letters(options, theme),
    className.includes('label-font-weight-normal') && { fontFamily: theme.fonts.regular },
    color !== undefined && { color: ensureContrast(color, theme.uiColors.background) },
    ...fontStyle.map((name) => readOwn(fontStyles, asText(name).toLowerCase())?.(theme)),
  ) as TextStyle
}

/** The same, above what its classes say. */
export const classedStyle = (options: WordsLook, theme: Theme): TextStyle => ({
  ...parseClassName(options.className, theme),
  ...wordsStyle(options, theme),
})

/** Of an amount's signs, in parts of the letter's size. Digits are wider, commas are narrower. */
const SIGN = 0.57

/** The size in which an amount of so many signs has room, at most the usual one. */
export const fitLetter = (length: number, room: number, usual: number) => Math.min(usual, room / (SIGN * length))
