import { useState } from 'react'
import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import type { ViewProps } from 'react-native'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { announceDialog } from '@/platform/screen/readerFocus'
import { KeyboardAvoidingView } from '../layout/KeyboardAvoidingView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import { useInsets } from '../layout/useInsets'
import { useSpoken } from '../layout/useSpoken'
import { useOwnPresence } from '../layout/motion'

/** A screen reader says the label when it opens. */
type Props = Pick<ViewProps, 'role' | 'aria-label'> & { children: ReactNode }

/** The largest width, for tablets. */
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
  /** Called for a tap beside the sheet. With a keyboard, the user presses Escape instead. */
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
  useSpoken(named['aria-label'] ?? '', announceDialog)
  const measure: ViewProps['onLayout'] = ({ nativeEvent }) => setHeight(nativeEvent.layout.height)
  return (
    <View style={styles.fill}>
      <Animated.View style={[styles.dim, { opacity: presence }]} />
      {onPressOutside && (
        <TouchableButton
          label={text('common.cancel')}
          tabIndex={-1}
          // Screen readers have their own gesture for it, and start with the name of the sheet.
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

/** Fades in, in the middle of a dimmed screen. */
export function Centre({ children, ...named }: Props) {
  useSpoken(named['aria-label'] ?? '', announceDialog)
  const styles = useStyles(makeStyles)
  return (
    <Animated.View role="dialog" {...named} style={[styles.fill, { opacity: useOwnPresence() }]}>
      <View style={styles.dim} />
      <KeyboardAvoidingView style={styles.centre}>{children}</KeyboardAvoidingView>
    </Animated.View>
  )
}
