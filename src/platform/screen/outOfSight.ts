import type { ViewStyle } from 'react-native'

/** For one of many fields below each other, which then costs little while it is out of sight. */
export const outOfSight: ViewStyle = {}
