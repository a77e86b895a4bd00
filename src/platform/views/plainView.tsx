import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

export type PlainViewProps = { style?: StyleProp<ViewStyle>; children?: ReactNode }

/**
 * For views that a long page has hundreds of. Browsers draw it faster than `View`, but it can't be touched or measured.
 */
export const PlainView = (props: PlainViewProps) => <View {...props} />
