import { createContext, use, useEffect, useEffectEvent, useRef } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { View } from 'react-native'
import { focusView, leaveView } from '@/platform/screen/readerFocus'
import { CoveredContext } from '@/platform/screen/covered'
import { usePressGuard } from '@/platform/screen/pressGuard'
import { SpokenLinesContext, useSpokenLines } from './spokenLines'

type Props = {
  /** Screen readers say it when the view appears. */
  title: string
  /** Screen readers say only the title, without the read-only lines below it. */
  isBrief?: boolean
  /** A hidden view keeps its state. */
  isVisible?: boolean
  children: ReactNode
}

/** Whether the surrounding view is visible. */
export const VisibleContext = createContext(true)

/** One of several views that follow each other on a screen. */
export function ViewFrame({ title, isBrief = false, isVisible = true, children }: Props) {
  usePressGuard(isVisible)
  const view = useRef<ComponentRef<typeof View>>(null)
  const { setLine, text, begin } = useSpokenLines(isVisible && !isBrief)
  const nameWith = (lines: string) => [title, !isBrief && lines].filter(Boolean).join(', ')
  const isInFront = isVisible && !use(CoveredContext)
  const hasArrived = useRef(false)
  const say = useEffectEvent(() => focusView(view.current!, nameWith(begin())))
  useEffect(() => {
    if (!isVisible) {
      hasArrived.current = false
      leaveView(view.current!)
    }
    // A view that appears below a dialog is announced after it. One that a dialog has covered isn't announced again.
    if (!isInFront || hasArrived.current) return undefined
    hasArrived.current = true
    const cancel = say()
    return () => {
      if (cancel()) hasArrived.current = false
    }
  }, [isVisible, isInFront])
  const name = nameWith(text)
  return (
    <View
      ref={view}
      // Without a name, the role has no effect. Browsers would replace the element, and its state, for another role.
      role="region"
      aria-label={name || undefined}
      style={{ flex: 1, display: isVisible ? 'flex' : 'none' }}
    >
      <SpokenLinesContext value={setLine}>
        <VisibleContext value={isVisible}>{children}</VisibleContext>
      </SpokenLinesContext>
    </View>
  )
}
