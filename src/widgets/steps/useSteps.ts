import { useMemo } from 'react'
import { readSteps } from '@/banking/steps/readSteps'
import { useText } from '@/localisation/strings'

/** Reads the steps of the bank's page, in the user's language. */
export function useSteps(layout: unknown, isSingle?: boolean) {
  const text = useText()
  // `readSteps` translates texts, so it runs again when the language changes.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  return useMemo(() => readSteps(layout, isSingle), [layout, isSingle, text])
}
