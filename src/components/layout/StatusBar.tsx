import { StatusBar as SystemBar, View } from 'react-native'
import { isDark } from '@/core/theme/contrast'
import type { UiColor } from '@/core/theme/uiColors'
import { useTheme } from '../theme'
import { useInsets } from './useInsets'

type Props = {
  /** The background of what follows, so that its colour runs on under the bar. */
  backgroundColor?: UiColor
}

/** Keeps the place under the phone's status bar, whose signs stand out from it. */
export function StatusBar({ backgroundColor = 'accentBackground' }: Props) {
  const { uiColors } = useTheme()
  const background = uiColors[backgroundColor]
  return (
    <View style={{ height: useInsets().top, backgroundColor: background }}>
      <SystemBar barStyle={isDark(background) ? 'light-content' : 'dark-content'} />
    </View>
  )
}
