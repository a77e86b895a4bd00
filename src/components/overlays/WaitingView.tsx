import { Animated, StyleSheet } from 'react-native'
import { gifs, images } from '@/assets/images'
import { useText } from '@/localisation/strings'
import { progressWords } from '@/navigation/overlays/progress'
import { useValue } from '@/navigation/value'
import { isMotionReduced } from '@/platform/screen/motion'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { WaitingDots } from '../states/WaitingDots'
import { useTheme } from '../theme'
import { useOwnPresence } from '../layout/motion'

/** Covers the whole screen with the accent colour while the user has to wait. */
export function WaitingView() {
  const { uiColors, size, space } = useTheme()
  const text = useText()
  const words = useValue(progressWords) || `${text('common.pleaseWait')}...`
  return (
    <Animated.View
      role="progressbar"
      aria-label={words}
      style={[
        StyleSheet.absoluteFill,
        {
          alignItems: 'center',
          justifyContent: 'center',
          gap: space(3),
          backgroundColor: uiColors.accentBackground,
          opacity: useOwnPresence(),
        },
      ]}
    >
      <Picture source={images.IC_APP_ICON} width={size(80)} height={size(80)} testLabel="itbSupport" />
      {isMotionReduced() ? (
        <WaitingDots color="white" />
      ) : (
        <Picture source={gifs.loader} width={size(100)} height={size(100)} />
      )}
      <TextView
        isWording
        weight="semibold"
        color="white"
        testLabel="tvPleaseWait"
        style={{ position: 'absolute', bottom: space(8), paddingHorizontal: space(4), textAlign: 'center' }}
      >
        {words}
      </TextView>
    </Animated.View>
  )
}
