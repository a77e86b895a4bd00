import type { ViewStyle } from 'react-native'

/** For a column of many rows with fixed heights. */
export const column: ViewStyle = {}
