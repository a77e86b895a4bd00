import { createContext, use, useCallback, useEffect, useId, useLayoutEffect, useRef, useState } from 'react'
import { plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { spokenLine } from '@/core/text/oneLine'
import { say } from '@/platform/screen/announce'
import { CoveredContext } from '@/platform/screen/covered'

/** Takes the present words of a line; none if it has gone. */
type Tell = (line: string, words: string) => void

export const SpokenLinesContext = createContext<Tell>(() => {})

/**
 * Has the view say a line when it appears, after its title. For what can only be read: whoever is led straight to the PIN,
 * or to the button that pays, would not come past it.
 */
export function useSpokenLine(label: Wording, value: string, isTold = true) {
  const line = useId()
  const tell = use(SpokenLinesContext)
  const said = isTold ? spokenLine(value) : ''
  const words = said && [plainWords(label), said].filter(Boolean).join(' ')
  useLayoutEffect(() => {
    tell(line, words)
    return () => tell(line, '')
  }, [tell, line, words])
}

/** In milliseconds. What follows from a key, such as a total, is said once nobody types. */
const PAUSE = 1000

/** The lines of a view, from the top. It says those that come later as well, while it is in sight. */
export function useSpokenLines(isHeard: boolean) {
  const lines = useRef(new Map<string, string>())
  const heard = useRef<readonly string[]>([])
  const [told, setTold] = useState('')
  const isCovered = use(CoveredContext)
  const read = useCallback(() => [...lines.current.values()].filter(Boolean), [])
  const tell: Tell = useCallback(
    (line, words) => {
      const before = lines.current.get(line) ?? ''
      lines.current.set(line, words)
      if (words !== before) setTold(read().join(', '))
    },
    [read],
  )
  useEffect(() => {
    if (!isHeard || isCovered) return
    const clock = setTimeout(() => {
      const news = read().filter((line) => !heard.current.includes(line))
      heard.current = read()
      if (news.length > 0) say(news.join(', '))
    }, PAUSE)
    return () => clearTimeout(clock)
  }, [isHeard, isCovered, told, read])
  return {
    tell,
    told,
    /** What is to be said with the title. */
    begin() {
      heard.current = read()
      return heard.current.join(', ')
    },
  }
}
