import { use, useEffect, useRef } from 'react'
import { say } from '@/platform/screen/announce'
import { CoveredContext } from '@/platform/screen/covered'
import { VisibleContext } from './ViewFrame'

/** Has screen readers say new text as soon as its page is in front. Pass `speak` if some systems say it by themselves. */
export function useSpoken(words: string, speak = say) {
  const isVisible = use(VisibleContext) && !use(CoveredContext)
  const said = useRef('')
  useEffect(() => {
    if (!isVisible || words === said.current) return undefined
    said.current = words
    const cancel = words ? speak(words) : undefined
    return () => {
      if (cancel?.()) said.current = ''
    }
  }, [isVisible, words, speak])
}
