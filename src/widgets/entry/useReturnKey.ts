import { use, useEffect } from 'react'
import type { KeyboardTypeOptions } from 'react-native'
import { KeyboardKeysContext, lacksReturnKey } from '@/components/layout/KeyboardKeys'
import { useField } from '../field'

/** What the Return key says. A keyboard without one gets keys that lead to the texts round the field. */
export function useReturnKey(keyboard: KeyboardTypeOptions | undefined, isFocused: boolean) {
  const { neighbours, returnKeyType } = useField()
  const show = use(KeyboardKeysContext)
  const isLacking = show !== undefined && lacksReturnKey(keyboard)
  // What is typed may bring up another field.
  useEffect(() => {
    if (isFocused) show?.(isLacking ? neighbours() : undefined)
  })
  return isFocused && !isLacking ? returnKeyType() : undefined
}
