import type { ViewStyle } from 'react-native'

/** For long columns of fields: browsers then don't draw the fields that are scrolled out of view. */
export const lazyRender: ViewStyle = {}
