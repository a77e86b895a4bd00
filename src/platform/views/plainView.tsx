import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

export type PlainViewProps = { style?: StyleProp<ViewStyle>; children?: ReactNode }

/** For what a long page holds hundreds of: it has a style, and can be neither touched nor measured. */
export const PlainView = (props: PlainViewProps) => <View {...props} />
