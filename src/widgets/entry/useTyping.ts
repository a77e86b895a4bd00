import { use, useEffect, useState } from 'react'
import type { KeyboardTypeOptions, ReturnKeyTypeOptions } from 'react-native'
import { KeyboardKeysContext } from '@/components/layout/KeyboardKeys'
import { readOwn } from '@/core/values/objects'
import { isForNumbers } from '@/platform/views/keyboards'
import { useField } from '../field'

const keyboards: Readonly<Record<string, KeyboardTypeOptions>> = {
  number: 'numeric',
  tel: 'numeric',
  email: 'email-address',
}

/**
 * Connects an input to its field: the cursor, the keyboard and its Return key. Without a `configured` keyboard, it is that of
 * the field's type. iPhones also have keys for the previous and next field above it.
 */
export function useTyping(configured?: KeyboardTypeOptions) {
  const { options, neighbours, returnKeyType, attach, onFocus, onBlur, pressReturn } = useField()
  const [isFocused, setFocused] = useState(false)
  const keyboard = configured ?? readOwn(keyboards, options.type ?? '')
  const show = use(KeyboardKeysContext)
  // After each render, since input may show or hide a neighbour.
  useEffect(() => {
    if (isFocused) show?.(neighbours())
  })
  const hasReturnKey = isFocused && !options.multiline && !(show && isForNumbers(keyboard))
  const returnKey: ReturnKeyTypeOptions | undefined = hasReturnKey ? returnKeyType() : undefined
  const input = {
    ref: attach,
    keyboardType: keyboard,
    returnKeyType: returnKey,
    onFocus: () => {
      setFocused(true)
      onFocus()
    },
    onBlur: () => {
      setFocused(false)
      onBlur()
    },
    onSubmitEditing: pressReturn,
  }
  return { isFocused, input }
}
