import type { ComponentRef } from 'react'
import { AccessibilityInfo } from 'react-native'
import type { Text, View } from 'react-native'

/** Has a screen reader say what a new part of the screen is. */
export const arrive = (_view: ComponentRef<typeof View>, title: string) =>
  AccessibilityInfo.announceForAccessibility(title)

/** The `ref` of a screen's title. Phones lead a screen reader into a new screen by themselves. */
export const arriveAt = (_title: ComponentRef<typeof Text> | null) => {}
