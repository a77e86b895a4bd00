import { createContext, use, useEffect, useEffectEvent, useRef } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { View } from 'react-native'
import { focusView } from '@/platform/screen/readerFocus'
import { CoveredContext } from '@/platform/screen/covered'
import { usePressGuard } from '@/platform/screen/pressGuard'
import { SpokenLinesContext, useSpokenLines } from './spokenLines'

type Props = {
  /** What a screen reader says when the view appears. */
  title: string
  /** Then it says the title alone, and not the lines below it that can only be read. */
  isBrief?: boolean
  /** Out of sight it keeps what it holds. */
  isVisible?: boolean
  children: ReactNode
}

/** Whether the user sees the view that this stands in. */
export const InSightContext = createContext(true)

/** One of several views that follow each other on a screen. */
export function ViewFrame({ title, isBrief = false, isVisible = true, children }: Props) {
  usePressGuard(isVisible)
  const view = useRef<ComponentRef<typeof View>>(null)
  const { tell, told, begin } = useSpokenLines(isVisible && !isBrief)
  const nameWith = (lines: string) => [title, !isBrief && lines].filter(Boolean).join(', ')
  const isInFront = isVisible && !use(CoveredContext)
  const hasArrived = useRef(false)
  const say = useEffectEvent(() => focusView(view.current!, nameWith(begin())))
  useEffect(() => {
    if (!isVisible) hasArrived.current = false
    // What comes up below a question is heard after it, and a view that a question has covered isn't heard again.
    if (!isInFront || hasArrived.current) return undefined
    hasArrived.current = true
    const takeBack = say()
    return () => {
      if (takeBack()) hasArrived.current = false
    }
  }, [isVisible, isInFront])
  const name = nameWith(told)
  return (
    <View
      ref={view}
      // Without a name it means nothing. Another role would be another element in browsers, which begins anew.
      role="region"
      aria-label={name || undefined}
      style={{ flex: 1, display: isVisible ? 'flex' : 'none' }}
    >
      <SpokenLinesContext value={tell}>
        <InSightContext value={isVisible}>{children}</InSightContext>
      </SpokenLinesContext>
    </View>
  )
}
