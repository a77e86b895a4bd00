import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import type { WindowRect } from '@/platform/screen/appWindow'
import { isRightToLeft } from '@/platform/screen/direction'
import { KeyboardAvoidingView } from '../../layout/KeyboardAvoidingView'
import { TouchableButton } from '../../buttons/TouchableButton'
import { useStyles, useTheme } from '../../theme'
import type { Theme } from '../../theme'
import { useInsets } from '../../layout/useInsets'
import { useOwnPresence } from '../../layout/motion'
import type { OverlayViewProps } from '../OverlayView'
import { isSearched, MOST_ROWS, PickList } from './PickList'
import { placeBeside, startOf } from './placeBeside'
import { rowHeight } from './rows'

const makeStyles = ({ uiColors, isNight, radius, shadow }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    panel: {
      position: 'absolute',
      overflow: 'hidden',
      borderRadius: radius.field,
      backgroundColor: uiColors.background,
      boxShadow: shadow.floating,
      borderWidth: 1,
      borderColor: isNight ? uiColors.textMuted : uiColors.divider,
    },
    field: { position: 'absolute' },
  })

/** The list beside its field, above the phone's keyboard. A tap anywhere else closes it. */
export function BesideField({ shows, close, field }: OverlayViewProps<'pick'> & { field: WindowRect }) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const window = useAppWindow()
  const [height, setHeight] = useState(window.height)
  const [tallest, setTallest] = useState(0)
  const { bottom } = useInsets()
  const text = useText()

  const row = rowHeight(theme)
  const rows = Math.min(Math.max(shows.items.length * row, row, tallest), MOST_ROWS * row)
  const wanted = { width: theme.size(200), height: rows + (isSearched(shows) ? theme.touch + 1 : 0) + 2 }
  const room = { width: window.width, height: height - bottom, isRightToLeft: isRightToLeft() }
  const place = { start: startOf(field, room), top: field.y }
  return (
    <KeyboardAvoidingView>
      <Animated.View
        role="dialog"
        aria-label={shows.title}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.fill, { opacity: useOwnPresence() }]}
      >
        <TouchableButton
          label={text('common.cancel')}
          tabIndex={-1}
          onPress={() => close()}
          testLabel="btnDialog"
          style={StyleSheet.absoluteFill}
        />
        <View
          pointerEvents="none"
          aria-hidden
          style={[styles.field, place, { width: field.width, height: field.height }]}
        >
          {shows.openField}
        </View>
        <View style={[styles.panel, placeBeside(field, wanted, room)]}>
          <PickList shows={shows} onPick={close} onHeight={(all) => setTallest(Math.max(all, tallest))} />
        </View>
      </Animated.View>
    </KeyboardAvoidingView>
  )
}
