import type { ViewStyle } from 'react-native'

/** For a column of many rows, none of which grows. */
export const column: ViewStyle = {}
