import type { ViewStyle } from 'react-native'

/** For scroll views below a bar of this height: browsers then scroll an element that gets the focus above the bar. */
export const aboveBar = (_height: number): ViewStyle => ({})
