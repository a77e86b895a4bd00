import { useState } from 'react'
import type { KeyboardTypeOptions } from 'react-native'
import { EditText } from '@/components/fields/EditText'
import { asText } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { maskString } from '@/core/text/formats'
import { withoutBreaks } from '@/core/text/oneLine'
import { requestKey } from '@/forms/page/requestKey'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'
import { PressedText } from './PressedText'
import { mayHaveSides, TextEnd, TextStart } from './TextSides'
import { useTyping } from './useTyping'

const capitals = { uppercase: 'characters', lowercase: 'none' } as const

/**
 * Browsers and phones may store and fill in only these fields of the login. Otherwise they could store a PIN as the
 * login password, and fill it into another person's payment.
 */
const loginHints: Readonly<Record<string, 'username' | 'current-password'>> = {
  username: 'username',
  password: 'current-password',
}

/** A text field: a name, a number, an amount, a password. */
export function TextInput({ style }: WidgetProps) {
  const field = useField()
  const { options, set, pressText } = field
  const [isRevealed, setRevealed] = useState(false)
  const { type = '' } = options
  const value = asText(options.updatedValue ?? '')
  const { isFocused, input } = useTyping(options.keyboardType as KeyboardTypeOptions)
  if (type === 'hidden') return null

  // Others may have written the text, such as a shop's name. After a wide space, part of it could look like an amount.
  const typed = options.isDisabled && !options.multiline ? withoutBreaks(value) : value
  const hasSides = mayHaveSides(options)
  const sides = { isSecret: type === 'password', isRevealed, onReveal: () => setRevealed(!isRevealed) }
  const testLabel = `et${options.name}`
  const onPress = pressText()
  if (onPress) {
    const end = hasSides ? <TextEnd {...sides} /> : undefined
    return (
      <PressedText
        {...frameOf(options, style)}
        error={field}
        value={typed}
        placeholder={options.placeHolder}
        onPress={onPress}
        end={end}
        testLabel={testLabel}
      />
    )
  }
  /** The keyboard must neither correct nor learn such input. */
  const isNoWord = sides.isSecret || type === 'email' || field.input_type === 'captcha'
  const loginHint = field.isLogin() ? readOwn(loginHints, requestKey(options.name ?? '')) : undefined
  return (
    <EditText
      {...frameOf(options, style)}
      error={field}
      isFocused={isFocused}
      value={isFocused ? typed : maskString(typed, { lastCharacters: 0, ...options.displayAsMask })}
      placeholder={options.placeHolder}
      isDisabled={options.isDisabled}
      isBorderless={options.removeFieldBorder}
      secureTextEntry={sides.isSecret && !isRevealed}
      autoCapitalize={isNoWord ? 'none' : readOwn(capitals, options.allowInputCase?.toLowerCase() ?? '')}
      autoCorrect={!isNoWord}
      autoComplete={loginHint ?? (sides.isSecret ? 'one-time-code' : 'off')}
      multiline={options.multiline}
      {...input}
      submitBehavior={input.returnKeyType === 'next' ? 'submit' : undefined}
      onChangeText={set}
      start={hasSides ? <TextStart {...sides} /> : undefined}
      end={hasSides ? <TextEnd {...sides} /> : undefined}
      testLabel={testLabel}
    />
  )
}
