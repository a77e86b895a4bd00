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

/** How long an opened row waits for the press, in milliseconds. */
const OPEN = 2000
/** A row that is about to go must not begin to move. */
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
  /** What the row is of. */
  name: string
  onDelete: () => void
  /** How the row is drawn. */
  Row: ComponentType<RowProps>
  row: RowProps
}

/** A row that slides aside from its delete button. The button opens the row, too, once a keyboard reaches it. */
export function SwipeRow({ name, onDelete, Row, row }: Props) {
  const swipeable = useRef<SwipeableMethods>(null)
  const front = useRef<ComponentRef<typeof View>>(null)
  const moving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const hasFocus = useRef(false)
  const styles = useStyles(makeStyles)
  const text = useText()
  const isMirrored = isRightToLeft()
  useEffect(() => () => clearTimeout(moving.current), [])
  // Else a row that was slid aside would open.
  useEffect(() => dropDraggedPresses(front.current), [])

  const open = () => (isMirrored ? swipeable.current?.openLeft() : swipeable.current?.openRight())
  const close = () => swipeable.current?.close()
  function later(move: () => void, delay: number) {
    clearTimeout(moving.current)
    moving.current = setTimeout(move, delay)
  }
  function follow(isFocused: boolean) {
    hasFocus.current = isFocused
    later(isFocused ? open : close, SETTLED)
  }
  const button = () => (
    <TouchableButton
      label={`${text('common.delete')} ${name}`.trim()}
      onFocus={() => follow(true)}
      onBlur={() => follow(false)}
      onPress={onDelete}
      style={styles.delete}
    >
      <TextView isWording weight="bold" color="white">
        {text('common.delete')}
      </TextView>
    </TouchableButton>
  )
  // The package counts from the left in browsers, whatever the direction of the page.
  const direction = isMirrored && Platform.OS === 'web'
  return (
    <ReanimatedSwipeable
      ref={swipeable}
      {...(isMirrored ? { renderLeftActions: button } : { renderRightActions: button })}
      onSwipeableOpen={() => !hasFocus.current && later(close, OPEN)}
      containerStyle={direction && { direction: 'ltr' }}
    >
      <View ref={front} style={[styles.row, direction && { direction: 'rtl' }]}>
        {/* A press that leads nowhere else shows the button. */}
        <Row {...row} onPress={row.onPress ?? open} />
      </View>
    </ReanimatedSwipeable>
  )
}
