import { memo } from 'react'
import type { ComponentRef, ReactNode, Ref } from 'react'
import { StyleSheet, Text } from 'react-native'
import type { TextProps, TextStyle } from 'react-native'
import { hasBurmese } from '@/core/theme/fonts'
import type { UiColor } from '@/core/theme/uiColors'
import { parseMarkup, plainWords } from '@/core/text/markup'
import type { Tag, Wording } from '@/core/text/markup'
import { withoutBreaks } from '@/core/text/oneLine'
import { textStart } from '@/platform/screen/mirror'
import { acceptsPress } from '@/platform/screen/pressGuard'
import { PlainText } from '@/platform/views/plainText'
import { useStyles, useTheme } from '../theme'
import type { TextKind, Theme } from '../theme'

type Content =
  /** Data, and texts from users: shown in one line, exactly as they are. */
  | {
      isWording?: false
      /** Keeps line breaks. Only for texts of the app or the bank whose markup has been read already. */
      hasLines?: boolean
      children?: ReactNode
    }
  /** Texts of the app or the bank, in which tags and line breaks are read. */
  | { isWording: true; hasLines?: undefined; children?: Wording }

export type TextLook = Omit<TextProps, 'children'> & {
  kind?: TextKind
  weight?: keyof Theme['fonts']
  color?: UiColor
  /** For texts that a long page has hundreds of: see `PlainText`. */
  isPlain?: boolean
  /** Adds a star, for the label of a field that has to be filled in. */
  isRequired?: boolean
  /** For tests. Screen readers say the text itself. */
  testLabel?: string
  ref?: Ref<ComponentRef<typeof Text>>
}
export type TextViewProps = TextLook & Content

const tagStyles = ({ uiColors, fonts }: Theme): Readonly<Record<Tag, TextStyle>> => {
  const accent = { color: uiColors.accentText }
  const bold = { fontFamily: fonts.bold }
  const underline = { textDecorationLine: 'underline' } as const
  const off = { color: uiColors.textDisabled }
  return {
    pink: accent,
    appcolor: accent,
    b: bold,
    bold,
    u: underline,
    underline,
    disable: off,
    gray: off,
    i: { fontStyle: 'italic' },
  }
}

/** Removes characters that reverse the text behind them. After such a name, 5000 would look like 0005. */
const straight = (text: string) => text.replace(/[\u202D\u202E]/g, '')

function drawWording(wording: Wording, theme: Theme) {
  const runs = parseMarkup(wording)
  if (runs.every(({ tags }) => tags.length === 0)) return straight(plainWords(runs))
  const styles = tagStyles(theme)
  return runs.map(({ text, tags }, index) => (
    <Text key={index} style={tags.map((tag) => styles[tag])}>
      {straight(text)}
    </Text>
  ))
}

const drawContent = (content: Content, theme: Theme) => {
  if (content.isWording) return drawWording(content.children ?? '', theme)
  if (typeof content.children !== 'string') return content.children
  return content.hasLines ? straight(content.children) : withoutBreaks(content.children)
}

const makeStyles = ({ fonts, uiColors, text, tallLines }: Theme) => {
  const each = <Key extends string, Value>(values: Readonly<Record<Key, Value>>, style: (value: Value) => TextStyle) =>
    StyleSheet.create(
      Object.fromEntries(Object.entries<Value>(values).map(([name, value]) => [name, style(value)])) as Record<
        Key,
        TextStyle
      >,
    )
  return {
    // Aligns the digits of amounts below each other.
    kinds: each(text, (kind) => ({ ...kind, fontVariant: ['tabular-nums'], textAlign: textStart() })),
    tall: each(tallLines, (lineHeight) => ({ lineHeight })),
    weights: each(fonts, (fontFamily) => ({ fontFamily })),
    uiColors: each(uiColors, (color) => ({ color })),
  }
}

/** A style that sets only the font size gets lines of the same proportion. */
function ownLines(style: TextLook['style'], kind: TextKind, isTall: boolean, { text, tallLines }: Theme) {
  const own = StyleSheet.flatten(style)
  if (!own?.fontSize || Object.hasOwn(own, 'lineHeight')) return undefined
  const line = isTall ? tallLines[kind] : text[kind].lineHeight
  return { lineHeight: Math.round((own.fontSize * line) / text[kind].fontSize) }
}

/** Use this for every text. It is shown exactly as it is, unless it is wording. */
export const TextView = memo(function TextView(props: TextViewProps) {
  const {
    kind = 'body',
    weight = 'regular',
    color = 'text',
    style,
    testLabel,
    isWording: _,
    hasLines: _lines,
    isPlain = false,
    isRequired = false,
    onPress,
    ...rest
  } = props
  const theme = useTheme()
  const { kinds, tall, weights, uiColors } = useStyles(makeStyles)
  const content = drawContent(props, theme)
  // With the line height of another language, the marks of Burmese letters would be cut off.
  const isTall = typeof content === 'string' && hasBurmese(content)
  const own = ownLines(style, kind, isTall, theme)
  const look = [kinds[kind], isTall && tall[kind], weights[weight], uiColors[color], own, style]
  if (isPlain && typeof content === 'string') {
    return (
      <PlainText testID={testLabel} {...rest} allowFontScaling={false} style={look} star={isRequired && uiColors.error}>
        {content}
      </PlainText>
    )
  }
  return (
    <Text
      testID={testLabel}
      {...rest}
      // Otherwise, browsers would open the address of a link by themselves.
      onPress={onPress && ((event) => (acceptsPress() ? onPress(event) : event.preventDefault()))}
      allowFontScaling={false}
      style={look}
    >
      {isRequired ? <Text allowFontScaling={false}>{content}</Text> : content}
      {isRequired && (
        <Text allowFontScaling={false} style={uiColors.error} testID="tvExtric">
          {' *'}
        </Text>
      )}
    </Text>
  )
})
