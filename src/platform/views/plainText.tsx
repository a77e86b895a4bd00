import { Text } from 'react-native'
import type { ComponentRef, Ref } from 'react'
import type { StyleProp, TextProps, TextStyle } from 'react-native'

export type PlainTextProps = Pick<TextProps, 'id' | 'testID' | 'style' | 'allowFontScaling'> & {
  children: string
  /** The style of a star behind the text, which marks a required field. */
  star?: StyleProp<TextStyle>
  ref?: Ref<ComponentRef<typeof Text>>
}

/**
 * For texts that a long page has hundreds of. Browsers draw it faster than `Text`, but it can't be pressed, nor stand in
 * another text.
 */
export const PlainText = ({ children, star, ...props }: PlainTextProps) => (
  <Text {...props}>
    {children}
    {!!star && (
      <Text allowFontScaling={props.allowFontScaling} style={star}>
        {' *'}
      </Text>
    )}
  </Text>
)
