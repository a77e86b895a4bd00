import type { Ref } from 'react'
import { TextInput as SystemInput } from 'react-native'
import type { TextInputInstance, TextInputProps as SystemProps } from 'react-native'
import { acceptsPress } from '../screen/pressGuard'
import { isForNumbers } from './keyboards'
import { useUnfinishedText } from './unfinishedText'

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
  | 'underlineColorAndroid'

export type TextInputProps = Pick<SystemProps, Shared | OnPhones> & {
  'aria-describedby'?: string
  'aria-invalid'?: boolean
  'aria-required'?: boolean
  ref?: Ref<TextInputInstance>
}

/** Where text is typed. Phones don't say when a word is finished, so what the field makes of it shows once it is left. */
export function TextInput({ value, onBlur, onChangeText, onSubmitEditing, ...rest }: TextInputProps) {
  const text = useUnfinishedText(value)
  const mayCompose = !rest.secureTextEntry && !isForNumbers(rest.keyboardType)
  return (
    <SystemInput
      {...rest}
      value={text.shown}
      onChangeText={(typed) => {
        if (mayCompose) text.hold(typed)
        onChangeText?.(typed)
      }}
      onBlur={(event) => {
        text.finish()
        onBlur?.(event)
      }}
      onSubmitEditing={(event) => acceptsPress() && onSubmitEditing?.(event)}
    />
  )
}
