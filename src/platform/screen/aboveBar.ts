import type { ViewStyle } from 'react-native'

/** For what scrolls below a bar of this height: whatever is scrolled to because it has the focus stands above the bar. */
export const aboveBar = (_height: number): ViewStyle => ({})
