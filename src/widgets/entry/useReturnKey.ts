import { use, useEffect } from 'react'
import type { KeyboardTypeOptions } from 'react-native'
import { KeyboardKeysContext } from '@/components/layout/KeyboardKeys'
import { isForNumbers } from '@/platform/views/keyboards'
import { useField } from '../field'

/** What the Return key says, if the keyboard has one. On iPhones, keys above it lead to the texts round the field, too. */
export function useReturnKey(keyboard: KeyboardTypeOptions | undefined, isFocused: boolean) {
  const { neighbours, returnKeyType } = useField()
  const show = use(KeyboardKeysContext)
  // What is typed may bring up another field.
  useEffect(() => {
    if (isFocused) show?.(neighbours())
  })
  return isFocused && !(show && isForNumbers(keyboard)) ? returnKeyType() : undefined
}
