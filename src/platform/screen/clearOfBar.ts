import type { ViewStyle } from 'react-native'

/** For what scrolls below a bar of this height at the lower edge. */
export const clearOfBar = (_height: number): ViewStyle => ({})
