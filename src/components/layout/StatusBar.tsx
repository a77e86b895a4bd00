import { StatusBar as SystemBar, View } from 'react-native'
import { isDark } from '@/core/theme/contrast'
import type { UiColor } from '@/core/theme/uiColors'
import { useTheme } from '../theme'
import { useInsets } from './useInsets'

type Props = {
  /** The background of the content below, which continues under the bar. */
  backgroundColor?: UiColor
}

/** The space under the phone's status bar. The bar's icons are light or dark, so that they stay visible. */
export function StatusBar({ backgroundColor = 'accentBackground' }: Props) {
  const { uiColors } = useTheme()
  const background = uiColors[backgroundColor]
  return (
    <View style={{ height: useInsets().top, backgroundColor: background }}>
      <SystemBar barStyle={isDark(background) ? 'light-content' : 'dark-content'} />
    </View>
  )
}
