import type { Ref } from 'react'
import { TextInput } from 'react-native'
import type { TextInputInstance, TextInputProps } from 'react-native'
import { textStart } from '../platform/mirror'
import { useTheme } from './theme'

export type InputProps = Omit<TextInputProps, 'aria-label' | 'accessibilityLabel' | 'allowFontScaling'> & {
  /** What a screen reader says: the visible label. */
  label: string
  testLabel?: string
  ref?: Ref<TextInputInstance>
}

/** Where text is typed, without a border of its own. Whoever draws its box also shows that it has the focus. */
export function Input({ label, testLabel, style, ...rest }: InputProps) {
  const { fonts, inks, text } = useTheme()
  return (
    <TextInput
      aria-label={label}
      testID={testLabel}
      allowFontScaling={false}
      placeholderTextColor={inks.quiet}
      selectionColor={inks.accent}
      underlineColorAndroid="transparent"
      {...rest}
      style={[
        {
          flex: 1,
          minWidth: 0,
          padding: 0,
          fontSize: text.body.fontSize,
          fontFamily: rest.value ? fonts.semibold : fonts.regular,
          color: inks.ink,
          outlineWidth: 0,
          textAlign: textStart(),
        },
        style,
      ]}
    />
  )
}
