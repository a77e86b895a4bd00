import { useState } from 'react'
import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import type { ViewProps } from 'react-native'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { arriveIn } from '@/platform/screen/arrive'
import { KeyboardAvoidingView } from '../layout/KeyboardAvoidingView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import { useInsets } from '../layout/useInsets'
import { useSpoken } from '../layout/useSpoken'
import { useOwnPresence } from '../layout/motion'

/** A screen reader says the label when it opens. */
type Props = Pick<ViewProps, 'role' | 'aria-label'> & { children: ReactNode }

/** As wide as it may grow on a tablet. */
export const SHEET_WIDTH = 600

const makeStyles = ({ uiColors, isNight, sheet, space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
    sheet: {
      marginTop: 'auto',
      alignSelf: 'center',
      width: '100%',
      maxWidth: SHEET_WIDTH,
      maxHeight: '92%',
      paddingTop: space(1),
      paddingHorizontal: space(4),
      ...sheet,
      ...(isNight && { borderColor: uiColors.textMuted, borderWidth: 1, borderBottomWidth: 0 }),
    },
    centre: { alignItems: 'center', justifyContent: 'center', gap: space(3) },
  })

type SheetProps = Props & {
  /** A tap beside the sheet; whoever uses no finger has the Escape key for it. */
  onPressOutside?: () => void
}

/** Slides up from the bottom edge, over a dimmed screen. */
export function SheetFrame({ children, onPressOutside, ...named }: SheetProps) {
  const styles = useStyles(makeStyles)
  const { space } = useTheme()
  const { bottom } = useInsets()
  const text = useText()
  const presence = useOwnPresence()
  const [height, setHeight] = useState(useAppWindow().height)
  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [height, 0] })
  useSpoken(named['aria-label'] ?? '', arriveIn)
  const measure: ViewProps['onLayout'] = ({ nativeEvent }) => setHeight(nativeEvent.layout.height)
  return (
    <View style={styles.fill}>
      <Animated.View style={[styles.dim, { opacity: presence }]} />
      {onPressOutside && (
        <TouchableButton
          label={text('common.cancel')}
          tabIndex={-1}
          // A screen reader has its own gesture for it, and begins with the sheet's name.
          aria-hidden
          onPress={onPressOutside}
          style={StyleSheet.absoluteFill}
        />
      )}
      <Animated.View
        role="dialog"
        {...named}
        onLayout={measure}
        style={[styles.sheet, { paddingBottom: Math.max(space(6), bottom + space(2)), transform: [{ translateY }] }]}
      >
        {children}
      </Animated.View>
    </View>
  )
}

/** Fades in where it stands, in the middle of a dimmed screen. */
export function Centre({ children, ...named }: Props) {
  useSpoken(named['aria-label'] ?? '', arriveIn)
  const styles = useStyles(makeStyles)
  return (
    <Animated.View role="dialog" {...named} style={[styles.fill, { opacity: useOwnPresence() }]}>
      <View style={styles.dim} />
      <KeyboardAvoidingView style={styles.centre}>{children}</KeyboardAvoidingView>
    </Animated.View>
  )
}
