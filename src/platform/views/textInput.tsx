import type { Ref } from 'react'
import { TextInput as SystemInput } from 'react-native'
import type { TextInputInstance, TextInputProps as SystemProps } from 'react-native'
import { acceptsPress } from '../screen/pressGuard'

/** What browsers do, too, and what only phones need. */
type Shared =
  | 'aria-label'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'autoFocus'
  | 'caretHidden'
  | 'editable'
  | 'keyboardType'
  | 'multiline'
  | 'onBlur'
  | 'onChangeText'
  | 'onFocus'
  | 'onSubmitEditing'
  | 'placeholder'
  | 'returnKeyType'
  | 'secureTextEntry'
  | 'selection'
  | 'style'
  | 'testID'
  | 'value'
type OnPhones =
  | 'allowFontScaling'
  | 'children'
  | 'keyboardAppearance'
  | 'placeholderTextColor'
  | 'scrollEnabled'
  | 'selectionColor'
  | 'submitBehavior'
  | 'textContentType'
  | 'underlineColorAndroid'

export type TextInputProps = Pick<SystemProps, Shared | OnPhones> & {
  'aria-describedby'?: string
  ref?: Ref<TextInputInstance>
}

/** Where text is typed. */
export const TextInput = ({ onSubmitEditing, ...rest }: TextInputProps) => (
  <SystemInput {...rest} onSubmitEditing={(event) => acceptsPress() && onSubmitEditing?.(event)} />
)
