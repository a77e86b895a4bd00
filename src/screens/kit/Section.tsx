/*
 * Draws a heading of level 2 and below it the caller's children, with padding and gaps from the
 * theme, so that the parts of the kit page look alike.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { TextView, useTheme } from '@/components'

/** A titled part of the page. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme()
  return (
    <View style={{ paddingHorizontal: space(4), paddingVertical: space(3), gap: space(2) }}>
      <TextView kind="heading" weight="bold" role="heading" aria-level={2}>
        {title}
      </TextView>
      {children}
    </View>
  )
}
