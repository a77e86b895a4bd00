import { Animated, StyleSheet } from 'react-native'
import { useAppWindow } from '@/platform/screen/appWindow'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import { useOwnPresence } from '../layout/motion'
import type { OverlayViewProps } from './OverlayView'

const makeStyles = ({ uiColors, radius, shadow, space }: Theme) =>
  StyleSheet.create({
    bubble: {
      position: 'absolute',
      start: space(4),
      end: space(4),
      padding: space(2),
      borderRadius: radius.field,
      borderWidth: 1,
      borderColor: uiColors.border,
      backgroundColor: uiColors.background,
      boxShadow: shadow.floating,
    },
  })

/** A tap anywhere closes it. */
export function Tip({ shows: { text, place }, close }: OverlayViewProps<'tip'>) {
  const { space } = useTheme()
  const { bubble } = useStyles(makeStyles)
  const { height } = useAppWindow()
  const isAbove = place.y > height / 2
  const edge = isAbove ? { bottom: height - place.y + space(1) } : { top: place.y + place.height + space(1) }
  return (
    <TouchableButton label={text} onPress={close} style={StyleSheet.absoluteFill} testLabel="btnTip">
      <Animated.View style={[bubble, edge, { opacity: useOwnPresence() }]}>
        <TextView isWording>{text}</TextView>
      </Animated.View>
    </TouchableButton>
  )
}
