import type { ViewStyle } from 'react-native'

/** For one of many fields below each other, which then costs little while it is out of sight. What leaves its edges is cut off. */
export const outOfSight: ViewStyle = {}
