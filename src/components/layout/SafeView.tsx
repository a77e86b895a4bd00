import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import type { UiColor } from '@/core/theme/uiColors'
import { StatusBar } from './StatusBar'
import { useTheme } from '../theme'
import { useInsets } from './useInsets'

type Props = {
  /** Under the phone's status bar: the background of what stands at the top. */
  statusBar?: UiColor
  /** The content itself runs on under the status bar, such as a picture. */
  hideStatusBar?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The frame of a screen. Its content keeps clear of the phone's own bars and corners. */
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
