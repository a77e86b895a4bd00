import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import type { UiColor } from '@/core/theme/uiColors'
import { StatusBar } from './StatusBar'
import { useTheme } from '../theme'
import { useInsets } from './useInsets'

type Props = {
  /** The colour under the phone's status bar: the background at the top of the screen. */
  statusBar?: UiColor
  /** The content, such as a picture, continues under the status bar. */
  hideStatusBar?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The frame of a screen. It keeps the content away from the phone's bars and corners. */
export function SafeView({ statusBar, hideStatusBar = false, style, children }: Props) {
  const { uiColors } = useTheme()
  const { left, right, bottom } = useInsets()
  return (
    <View style={[{ flex: 1, backgroundColor: uiColors.background, paddingBottom: bottom }, style]}>
      {!hideStatusBar && <StatusBar backgroundColor={statusBar} />}
      <View style={{ flex: 1, paddingLeft: left, paddingRight: right }}>{children}</View>
    </View>
  )
}
