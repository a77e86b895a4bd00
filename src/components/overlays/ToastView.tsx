import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { mix } from '@/core/theme/contrast'
import { toast } from '@/navigation/overlays/toast'
import type { Toast } from '@/navigation/overlays/toast'
import { useValue } from '@/navigation/value'
import { announce } from '@/platform/screen/announce'
import { useAppWindow } from '@/platform/screen/appWindow'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { usePresence } from '../layout/motion'

const FADE = 300

function Bubble({ newest }: { newest: Toast }) {
  const { colors, radius, shadow, space } = useTheme()
  const [read, setRead] = useState<Toast>()
  const opacity = usePresence(read !== newest, () => toast.set(undefined), FADE)
  useEffect(() => {
    announce(newest.text)
    const clock = setTimeout(() => setRead(newest), FADE + newest.duration)
    return () => clearTimeout(clock)
  }, [newest])
  return (
    <Animated.View
      style={{
        opacity,
        marginHorizontal: space(4),
        paddingVertical: space(2),
        paddingHorizontal: space(4),
        borderRadius: radius.card,
        // Removes the colour's transparency, so that the text is readable over any content.
        backgroundColor: mix(colors.toastBackground, '#000', 0),
        boxShadow: shadow.card,
      }}
    >
      <TextView
        isWording
        numberOfLines={3}
        style={{ textAlign: 'center', color: colors.toastText }}
        testLabel="tvToastMsg"
      >
        {newest.text}
      </TextView>
    </Animated.View>
  )
}

/** A short message over everything else. Touches pass through it. */
export function ToastView() {
  const newest = useValue(toast)
  const { width, height } = useAppWindow()
  return (
    <View
      pointerEvents="none"
      aria-live="polite"
      style={{ position: 'absolute', top: width > height ? '70%' : '80%', start: 0, end: 0, alignItems: 'center' }}
    >
      {newest && <Bubble newest={newest} />}
    </View>
  )
}
