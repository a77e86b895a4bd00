import { StyleSheet } from 'react-native'
import { textStart } from '@/platform/screen/mirror'
import { TextInput } from '@/platform/views/textInput'
import type { TextInputProps } from '@/platform/views/textInput'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

export type InputProps = Omit<TextInputProps, 'aria-label' | 'allowFontScaling'> & {
  /** For screen readers: the visible label. */
  label: string
  testLabel?: string
}

const makeStyles = ({ fonts, uiColors, text }: Theme) =>
  StyleSheet.create({
    input: {
      minWidth: 0,
      padding: 0,
      fontSize: text.body.fontSize,
      fontFamily: fonts.regular,
      color: uiColors.text,
      textAlign: textStart(),
    },
    // Browsers read this colour from the style, phones from the prop.
    hint: { placeholderTextColor: uiColors.textMuted } as object,
    filled: { fontFamily: fonts.semibold },
  })

/** A text input without a border. The parent draws the box, which also shows the focus. */
export function Input({ label, testLabel, style, ...rest }: InputProps) {
  const { uiColors, isNight } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <TextInput
      aria-label={label}
      testID={testLabel}
      allowFontScaling={false}
      autoComplete="off"
      keyboardAppearance={isNight ? 'dark' : 'light'}
      placeholderTextColor={uiColors.textMuted}
      selectionColor={uiColors.accent}
      underlineColorAndroid="transparent"
      {...rest}
      style={[styles.input, styles.hint, !!rest.value && styles.filled, style]}
    />
  )
}
