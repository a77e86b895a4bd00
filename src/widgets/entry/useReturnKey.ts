import { use, useEffect } from 'react'
import type { KeyboardTypeOptions } from 'react-native'
import { KeyboardKeysContext } from '@/components/layout/KeyboardKeys'
import { isForNumbers } from '@/platform/views/keyboards'
import { useField } from '../field'

/** The label of the Return key, if there is one. iPhones also have keys for the previous and next field above it. */
export function useReturnKey(keyboard: KeyboardTypeOptions | undefined, isFocused: boolean) {
  const { neighbours, returnKeyType } = useField()
  const show = use(KeyboardKeysContext)
  // After each render, since input may show or hide a neighbour.
  useEffect(() => {
    if (isFocused) show?.(neighbours())
  })
  return isFocused && !(show && isForNumbers(keyboard)) ? returnKeyType() : undefined
}
