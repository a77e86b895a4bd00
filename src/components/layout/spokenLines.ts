import { createContext, use, useCallback, useEffect, useId, useLayoutEffect, useRef, useState } from 'react'
import { plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { spokenLine } from '@/core/text/oneLine'
import { say } from '@/platform/screen/announce'
import { CoveredContext } from '@/platform/screen/covered'

/** Sets the current text of a line; "" after the line was removed. */
type SetLine = (line: string, words: string) => void

export const SpokenLinesContext = createContext<SetLine>(() => {})

/**
 * Has screen readers say these words after the title of the view. Otherwise, users whose screen reader starts at the PIN,
 * or at the button that pays, would miss them.
 */
export function useSpokenWords(words: string) {
  const line = useId()
  const setLine = use(SpokenLinesContext)
  useLayoutEffect(() => {
    setLine(line, words)
    return () => setLine(line, '')
  }, [setLine, line, words])
}

/** A line with a value for screen readers. Without a value, it is "". */
export function labelledLine(label: Wording, value: string) {
  const said = spokenLine(value)
  return said && [plainWords(label), said].filter(Boolean).join(' ')
}

/** Has screen readers say a read-only line with a value after the title of the view. */
export const useSpokenLine = (label: Wording, value: string, isSpoken = true) =>
  useSpokenWords(isSpoken ? labelledLine(label, value) : '')

/** In milliseconds. A line that changes while the user types, such as a total, is said after this pause. */
const PAUSE = 1000

/** Collects the lines of a view, from the top. Screen readers also say later ones, while the view is visible. */
export function useSpokenLines(isSpoken: boolean) {
  const lines = useRef(new Map<string, string>())
  const said = useRef<readonly string[]>([])
  const [text, setText] = useState('')
  const isCovered = use(CoveredContext)
  const read = useCallback(() => [...lines.current.values()].filter(Boolean), [])
  const setLine: SetLine = useCallback(
    (line, words) => {
      const before = lines.current.get(line) ?? ''
      lines.current.set(line, words)
      if (words !== before) setText(read().join(', '))
    },
    [read],
  )
  useEffect(() => {
    if (!isSpoken || isCovered) return
    const clock = setTimeout(() => {
      const news = read().filter((line) => !said.current.includes(line))
      said.current = read()
      if (news.length > 0) say(news.join(', '))
    }, PAUSE)
    return () => clearTimeout(clock)
  }, [isSpoken, isCovered, text, read])
  return {
    setLine,
    text,
    /** The lines to say with the title. */
    begin() {
      said.current = read()
      return said.current.join(', ')
    },
  }
}
