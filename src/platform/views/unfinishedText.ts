import { useState } from 'react'

/**
 * Keyboards that compose words send the whole word with each key. If the app changes the text meanwhile, as from "a" to
 * "A", the word appears twice. So the text stays as typed until the word is finished, unless the app then sets another
 * value, for example when it clears the field.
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
