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
import { useReturnKey } from './useReturnKey'

const keyboards: Readonly<Record<string, KeyboardTypeOptions>> = {
  number: 'numeric',
  tel: 'numeric',
  email: 'email-address',
}

const capitals = { uppercase: 'characters', lowercase: 'none' } as const

/**
 * What the browser or the phone may keep, and fill in again. A PIN would else be kept as the login's password, and filled
 * in for whoever sits down at a payment.
 */
const loginHints: Readonly<Record<string, 'username' | 'current-password'>> = {
  username: 'username',
  password: 'current-password',
}

/** A typed value: a name, a number, an amount, a password. */
export function TextInput({ style }: WidgetProps) {
  const field = useField()
  const { options, set, onFocus, onBlur, attach, pressReturn, pressText } = field
  const [isFocused, setFocused] = useState(false)
  const [isRevealed, setRevealed] = useState(false)
  const { type = '' } = options
  const value = asText(options.updatedValue ?? '')
  const keyboard = (options.keyboardType as KeyboardTypeOptions) ?? readOwn(keyboards, type)
  const leadingKey = useReturnKey(keyboard, isFocused)
  const returnKey = options.multiline ? undefined : leadingKey
  if (type === 'hidden') return null

  // What others have written, such as the name of a shop. Wide blanks in it would seem to part it from an amount.
  const typed = options.isDisabled && !options.multiline ? withoutBreaks(value) : value
  const hasSides = mayHaveSides(options)
  const sides = { isSecret: type === 'password', isRevealed, onReveal: () => setRevealed(!isRevealed) }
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
      />
    )
  }
  /** Then the keyboard neither changes nor learns it. */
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
      keyboardType={keyboard}
      autoCapitalize={isNoWord ? 'none' : readOwn(capitals, options.allowInputCase?.toLowerCase() ?? '')}
      autoCorrect={!isNoWord}
      autoComplete={loginHint ?? (sides.isSecret ? 'one-time-code' : 'off')}
      multiline={options.multiline}
      returnKeyType={returnKey}
      submitBehavior={returnKey === 'next' ? 'submit' : undefined}
      ref={attach}
      onChangeText={set}
      onFocus={() => {
        setFocused(true)
        onFocus()
      }}
      onBlur={() => {
        setFocused(false)
        onBlur()
      }}
      onSubmitEditing={pressReturn}
      start={hasSides ? <TextStart {...sides} /> : undefined}
      end={hasSides ? <TextEnd {...sides} /> : undefined}
      testLabel={`et${options.name}`}
    />
  )
}
