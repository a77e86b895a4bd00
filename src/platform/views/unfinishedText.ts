import { useState } from 'react'

/**
 * Keyboards that compose words write the whole word anew with each key. If the app changes the input meanwhile, as from
 * "a" to "A", both stand there. So the text stays as it was typed until the word is finished, unless the field gets
 * another value than it has made of that text.
 */
export function useUnfinishedText(value = '') {
  const [unfinished, setUnfinished] = useState<{ typed: string; value?: string }>()
  if (unfinished && unfinished.value !== value) {
    setUnfinished(unfinished.value === undefined ? { ...unfinished, value } : undefined)
  }
  return {
    shown: unfinished?.typed ?? value,
    hold: (typed: string) => setUnfinished({ typed }),
    finish: () => setUnfinished(undefined),
  }
}
