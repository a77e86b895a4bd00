import type { Ref } from 'react'
import { TextInput as SystemInput } from 'react-native'
import type { TextInputInstance, TextInputProps as SystemProps } from 'react-native'
import { acceptsPress } from '../screen/pressGuard'
import { isForNumbers } from './keyboards'
import { useUnfinishedText } from './unfinishedText'

/** Properties for phones and browsers. */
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
/** Properties that only phones need. */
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

/** Phones don't report when a word is finished, so the app's changes to the text appear when the user leaves the field. */
export function TextInput({ value, onBlur, onChangeText, onSubmitEditing, ...rest }: TextInputProps) {
  const text = useUnfinishedText(value)
  const mayCompose = !rest.secureTextEntry && !isForNumbers(rest.keyboardType)
  return (
    <SystemInput
      {...rest}
      // Otherwise, text inside would appear twice: iPhones also report a change when the user selects a part of it.
      value={rest.children ? undefined : text.shown}
      // If it scrolled by itself, an iPhone's page wouldn't scroll to it, and the keyboard would cover it.
      scrollEnabled={rest.multiline && rest.editable !== false ? false : rest.scrollEnabled}
      onChangeText={(typed) => {
        if (mayCompose) text.hold(typed)
        onChangeText?.(typed)
      }}
      onBlur={(event) => {
        text.finish()
        onBlur?.(event)
      }}
      onSubmitEditing={(event) => acceptsPress(true) && onSubmitEditing?.(event)}
    />
  )
}
