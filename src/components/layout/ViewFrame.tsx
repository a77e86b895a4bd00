import { createContext, useEffect, useEffectEvent, useRef } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { View } from 'react-native'
import { arrive } from '@/platform/screen/arrive'
import { TapGuard } from '../buttons/TapGuard'

type Props = {
  /** What a screen reader says when the view appears. */
  title: string
  /** A tap that was meant for the view before it would do harm. */
  isGuarded?: boolean
  /** Out of sight it keeps what it holds. */
  isShown?: boolean
  children: ReactNode
}

/** Whether the user sees the view that this stands in. */
export const InSightContext = createContext(true)

/** One of several views that follow each other on a screen. */
export function ViewFrame({ title, isGuarded = false, isShown = true, children }: Props) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const tell = useEffectEvent(() => view.current && arrive(view.current, title))
  useEffect(() => {
    if (isShown) tell()
  }, [isShown])
  return (
    <View
      ref={view}
      role={title ? 'region' : undefined}
      aria-label={title || undefined}
      style={{ flex: 1, display: isShown ? 'flex' : 'none' }}
    >
      <InSightContext value={isShown}>{children}</InSightContext>
      {isGuarded && isShown && <TapGuard />}
    </View>
  )
}
