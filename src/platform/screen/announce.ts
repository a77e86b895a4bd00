import { AccessibilityInfo, Platform } from 'react-native'

/** What an `aria-live` view says by itself elsewhere: iOS knows no such views. */
export function announce(words: string) {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(words)
}
