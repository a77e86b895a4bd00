import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTheme } from '../theme'
import { useInsets } from '../layout/useInsets'
import { useOwnPresence } from '../layout/motion'
import type { OverlayViewProps } from './OverlayView'

const SECONDS = 5

/** An advertisement on the whole screen, which closes by itself. */
export function Banner({ shows, close }: OverlayViewProps<'banner'>) {
  const { uiColors, radius, space } = useTheme()
  const { bottom } = useInsets()
  const text = useText()
  const [left, setLeft] = useState(SECONDS)
  const tick = useEffectEvent(() => (left > 1 ? setLeft(left - 1) : close()))
  useEffect(() => {
    const clock = setInterval(() => tick(), 1000)
    return () => clearInterval(clock)
  }, [])
  const skip = `${text('common.skipAdBanner')}${left}${text('common.secAdBanner')}`
  return (
    <Animated.View
      role="dialog"
      aria-label={skip}
      style={[StyleSheet.absoluteFill, { opacity: useOwnPresence(), backgroundColor: uiColors.accentBackground }]}
    >
      <Picture source={shows.picture} {...useAppWindow()} fit="cover" />
      <TouchableButton
        label={skip}
        onPress={() => close()}
        testLabel="btnSkip"
        style={{
          position: 'absolute',
          end: space(4),
          bottom: bottom + space(4),
          paddingHorizontal: space(3),
          borderWidth: 2,
          borderColor: uiColors.accent,
          borderRadius: radius.card,
          backgroundColor: 'rgba(255, 255, 255, 0.5)',
        }}
      >
        <TextView isWording weight="bold" style={{ color: '#000' }}>
          {skip}
        </TextView>
      </TouchableButton>
    </Animated.View>
  )
}
