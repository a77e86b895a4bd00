import { use, useEffect, useRef } from 'react'
import { say } from '@/platform/screen/announce'
import { CoveredContext } from '@/platform/screen/covered'
import { InSightContext } from './ViewFrame'

/** Has a screen reader say what comes up on a page, as soon as that is in front. `speak` where others say it by themselves. */
export function useSpoken(words: string, speak = say) {
  const isSeen = use(InSightContext) && !use(CoveredContext)
  const said = useRef('')
  useEffect(() => {
    if (!isSeen || words === said.current) return undefined
    said.current = words
    const takeBack = words ? speak(words) : undefined
    return () => {
      if (takeBack?.()) said.current = ''
    }
  }, [isSeen, words, speak])
}
