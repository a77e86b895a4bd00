import type { Ref } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import type { TextInputInstance, TextInputProps } from 'react-native'
import { textStart } from '@/platform/screen/mirror'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

export type InputProps = Omit<TextInputProps, 'aria-label' | 'accessibilityLabel' | 'allowFontScaling'> & {
  /** What a screen reader says: the visible label. */
  label: string
  testLabel?: string
  ref?: Ref<TextInputInstance>
}

const makeStyles = ({ fonts, inks, text }: Theme) =>
  StyleSheet.create({
    input: {
      minWidth: 0,
      padding: 0,
      fontSize: text.body.fontSize,
      fontFamily: fonts.regular,
      color: inks.ink,
      textAlign: textStart(),
    },
    filled: { fontFamily: fonts.semibold },
  })

/** Where text is typed, without a border of its own. Whoever draws its box also shows that it has the focus. */
export function Input({ label, testLabel, style, ...rest }: InputProps) {
  const { inks } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <TextInput
      aria-label={label}
      testID={testLabel}
      allowFontScaling={false}
      placeholderTextColor={inks.quiet}
      selectionColor={inks.accent}
      underlineColorAndroid="transparent"
      {...rest}
      style={[styles.input, !!rest.value && styles.filled, style]}
    />
  )
}
