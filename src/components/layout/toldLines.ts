import { createContext, use, useCallback, useEffect, useId, useLayoutEffect, useRef, useState } from 'react'
import { plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { say } from '@/platform/screen/announce'

/** Takes the present words of a line; none if it has gone. */
type Tell = (line: string, words: string) => void

export const ToldLinesContext = createContext<Tell>(() => {})

/** In letters. However much somebody has put into a name, the amount behind it is heard soon. */
const MOST = 60

/**
 * Has the view say a line when it appears, after its title. For what can only be read: whoever is led straight to the PIN,
 * or to the button that pays, would not come past it.
 */
export function useToldLine(label: Wording, value: string, isTold: boolean) {
  const line = useId()
  const tell = use(ToldLinesContext)
  const said = isTold ? oneLine(value).slice(0, MOST) : ''
  const words = said && [plainWords(label), said].filter(Boolean).join(' ')
  useLayoutEffect(() => {
    tell(line, words)
    return () => tell(line, '')
  }, [tell, line, words])
}

/** In milliseconds. What follows from a key, such as a total, is said once nobody types. */
const PAUSE = 1000

/** The lines of a view, from the top. It says those that come later as well, while it is in sight. */
export function useToldLines(isHeard: boolean) {
  const lines = useRef(new Map<string, string>())
  const heard = useRef<readonly string[]>([])
  const [told, setTold] = useState('')
  const read = useCallback(() => [...lines.current.values()].filter(Boolean), [])
  const tell: Tell = useCallback(
    (line, words) => {
      lines.current.set(line, words)
      setTold(read().join(', '))
    },
    [read],
  )
  useEffect(() => {
    if (!isHeard) return
    const clock = setTimeout(() => {
      const news = read().filter((line) => !heard.current.includes(line))
      heard.current = read()
      if (news.length > 0) say(news.join(', '))
    }, PAUSE)
    return () => clearTimeout(clock)
  }, [isHeard, told, read])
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
