import { useEffect, useRef } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { View } from 'react-native'
import { TapGuard } from '@/components/buttons/TapGuard'
import { arrive } from '@/platform/screen/arrive'

type Props = {
  /** What a screen reader says when the view appears. */
  title: string
  /** A tap that was meant for the view before it would do harm. */
  isGuarded: boolean
  children: ReactNode
}

/** One view of a payment. */
export function ViewFrame({ title, isGuarded, children }: Props) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const first = useRef(title)
  useEffect(() => {
    if (view.current) arrive(view.current, first.current)
  }, [])
  return (
    <View ref={view} role="region" aria-label={title} style={{ flex: 1 }}>
      {children}
      {isGuarded && <TapGuard />}
    </View>
  )
}
