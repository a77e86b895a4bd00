import type { ComponentRef } from 'react'
import { AccessibilityInfo } from 'react-native'
import type { View } from 'react-native'

/** Has a screen reader say what a new part of the screen is. */
export const arrive = (_view: ComponentRef<typeof View>, title: string) =>
  AccessibilityInfo.announceForAccessibility(title)
