import type { ComponentRef, Ref } from 'react'
import { StyleSheet, Text } from 'react-native'
import type { TextProps, TextStyle } from 'react-native'
import type { Ink } from '@/core/theme/inks'
import { parseMarkup } from '@/core/text/markup'
import type { Run } from '@/core/text/markup'
import { textStart } from '@/platform/screen/mirror'
import { useStyles, useTheme } from '../theme'
import type { TextKind, Theme } from '../theme'

export type TextViewProps = TextProps & {
  kind?: TextKind
  weight?: keyof Theme['fonts']
  ink?: Ink
  /** For tests; a screen reader hears the text itself. */
  testLabel?: string
  ref?: Ref<ComponentRef<typeof Text>>
}

/** Styles of the tags that texts of the bank may hold. */
const tagStyles = ({ inks, fonts }: Theme): Readonly<Record<string, TextStyle>> => {
  const accent = { color: inks.tone }
  const bold = { fontFamily: fonts.bold }
  const underline = { textDecorationLine: 'underline' } as const
  const off = { color: inks.off }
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

const hasMarkup = (text: string) => text.includes('<') || text.includes('\\n')

function drawRuns(runs: readonly Run[], theme: Theme) {
  const styles = tagStyles(theme)
  return runs.map(({ text, tags }, index) => (
    <Text key={index} style={tags.map((tag) => (Object.hasOwn(styles, tag) ? styles[tag] : undefined))}>
      {text}
    </Text>
  ))
}

const makeStyles = ({ fonts, inks, text }: Theme) => {
  const each = <Key extends string, Value>(values: Readonly<Record<Key, Value>>, style: (value: Value) => TextStyle) =>
    StyleSheet.create(
      Object.fromEntries(Object.entries<Value>(values).map(([name, value]) => [name, style(value)])) as Record<
        Key,
        TextStyle
      >,
    )
  return {
    // Amounts below each other line up.
    kinds: each(text, (kind) => ({ ...kind, fontVariant: ['tabular-nums'], textAlign: textStart() })),
    weights: each(fonts, (fontFamily) => ({ fontFamily })),
    inks: each(inks, (color) => ({ color })),
  }
}

/** Every text of the app. A single text may hold line breaks and tags, such as "<b>Open</b>". */
export function TextView({ kind = 'body', weight = 'regular', ink = 'ink', style, testLabel, ...rest }: TextViewProps) {
  const theme = useTheme()
  const { kinds, weights, inks } = useStyles(makeStyles)
  const { children } = rest
  return (
    <Text
      testID={testLabel}
      {...rest}
      allowFontScaling={false}
      style={[kinds[kind], weights[weight], inks[ink], style]}
    >
      {typeof children === 'string' && hasMarkup(children) ? drawRuns(parseMarkup(children), theme) : children}
    </Text>
  )
}
