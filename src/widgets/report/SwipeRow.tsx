import { useEffect, useRef } from 'react'
import type { ComponentRef, ComponentType } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import ReanimatedSwipeable from 'react-native-gesture-handler/ReanimatedSwipeable'
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { ensureContrast } from '@/core/theme/contrast'
import { useText } from '@/localisation/strings'
import { isRightToLeft } from '@/platform/screen/direction'
import { dropDraggedPresses } from '@/platform/screen/drags'
import type { RowProps } from './groupByDay'

/** How long the delete button of a swiped row stays visible, in milliseconds. */
const OPEN = 2000
/** The delay before a row moves with the focus, in milliseconds. A row that is being deleted must not move. */
const SETTLED = 50

const makeStyles = ({ colors, uiColors, space }: Theme) =>
  StyleSheet.create({
    row: { backgroundColor: uiColors.background },
    delete: {
      alignItems: 'center',
      paddingHorizontal: space(4),
      borderRadius: 0,
      backgroundColor: ensureContrast(colors.red, uiColors.white),
    },
  })

type Props = {
  /** The name of the record. */
  name: string
  onDelete: () => void
  /** Draws the content of the row. */
  Row: ComponentType<RowProps>
  row: RowProps
}

/** A row with a delete button behind it, which is visible after a swipe, or when a keyboard moves the focus to it. */
export function SwipeRow({ name, onDelete, Row, row }: Props) {
  const swipeable = useRef<SwipeableMethods>(null)
  const front = useRef<ComponentRef<typeof View>>(null)
  const moving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const hasFocus = useRef(false)
  const styles = useStyles(makeStyles)
  const text = useText()
  const isMirrored = isRightToLeft()
  useEffect(() => () => clearTimeout(moving.current), [])
  // Otherwise a swipe would also press the row.
  useEffect(() => dropDraggedPresses(front.current), [])

  const open = () => (isMirrored ? swipeable.current?.openLeft() : swipeable.current?.openRight())
  const close = () => swipeable.current?.close()
  function moveAfter(move: () => void, delay: number) {
    clearTimeout(moving.current)
    moving.current = setTimeout(move, delay)
  }
  function followFocus(isFocused: boolean) {
    hasFocus.current = isFocused
    moveAfter(isFocused ? open : close, SETTLED)
  }
  const button = () => (
    <TouchableButton
      label={`${text('common.delete')} ${name}`.trim()}
      onFocus={() => followFocus(true)}
      onBlur={() => followFocus(false)}
      onPress={onDelete}
      // On iPhones, a screen reader touches the view that it presses. The touch would reach the row in front.
      onAccessibilityTap={onDelete}
      style={styles.delete}
    >
      <TextView isWording weight="bold" color="white">
        {text('common.delete')}
      </TextView>
    </TouchableButton>
  )
  // In browsers, the package supports only pages from left to right.
  const direction = isMirrored && Platform.OS === 'web'
  return (
    <ReanimatedSwipeable
      ref={swipeable}
      {...(isMirrored ? { renderLeftActions: button } : { renderRightActions: button })}
      onSwipeableOpen={() => !hasFocus.current && moveAfter(close, OPEN)}
      containerStyle={direction && { direction: 'ltr' }}
    >
      <View ref={front} style={[styles.row, direction && { direction: 'rtl' }]}>
        {/* If a press has no other action, it shows the delete button. */}
        <Row {...row} onPress={row.onPress ?? open} />
      </View>
    </ReanimatedSwipeable>
  )
}
