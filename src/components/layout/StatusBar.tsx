import { StatusBar as SystemBar, View } from 'react-native'
import { isDark } from '@/core/theme/contrast'
import type { Ink } from '@/core/theme/inks'
import { useTheme } from '../theme'
import { useInsets } from './useInsets'

type Props = {
  /** The ground of what follows, so that its colour runs on under the bar. */
  backgroundColor?: Ink
}

/** Keeps the place under the phone's status bar, whose signs stand out from it. */
export function StatusBar({ backgroundColor = 'ground' }: Props) {
  const { inks } = useTheme()
  const ground = inks[backgroundColor]
  return (
    <View style={{ height: useInsets().top, backgroundColor: ground }}>
      <SystemBar barStyle={isDark(ground) ? 'light-content' : 'dark-content'} />
    </View>
  )
}
