import { useMemo } from 'react'
import { readSteps } from '@/banking/steps/readSteps'
import { useText } from '@/localisation/strings'

/** The steps of a page as the bank sent it, in the user's language. */
export function useSteps(layout: unknown, isSingle?: boolean) {
  const text = useText()
  // The texts of the steps change with the language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  return useMemo(() => readSteps(layout, isSingle), [layout, isSingle, text])
}
