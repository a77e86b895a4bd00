import { useEffect, useRef } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import ReanimatedSwipeable from 'react-native-gesture-handler/ReanimatedSwipeable'
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readable } from '@/core/theme/contrast'
import { useText } from '@/localisation/strings'
import { isRightToLeft } from '@/platform/screen/direction'
import { dropDraggedPresses } from '@/platform/screen/drags'

/** How long an opened row waits for the press, in milliseconds. */
const OPEN = 2000
/** A row that is about to go must not begin to move. */
const SETTLED = 50

const makeStyles = ({ colors, inks, space }: Theme) =>
  StyleSheet.create({
    row: { backgroundColor: inks.page },
    delete: {
      alignItems: 'center',
      paddingHorizontal: space(4),
      borderRadius: 0,
      backgroundColor: readable(colors.red, inks.white),
    },
  })

type Props = {
  /** What the row is of. */
  name: string
  onDelete: () => void
  /** Is given what slides the row aside, for a press that leads nowhere else. */
  children: (open: () => void) => ReactNode
}

/** A row that slides aside from its delete button. The button opens the row, too, once a keyboard reaches it. */
export function SwipeRow({ name, onDelete, children }: Props) {
  const swipeable = useRef<SwipeableMethods>(null)
  const row = useRef<ComponentRef<typeof View>>(null)
  const moving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const hasFocus = useRef(false)
  const styles = useStyles(makeStyles)
  const text = useText()
  const isMirrored = isRightToLeft()
  useEffect(() => () => clearTimeout(moving.current), [])
  // Else a row that was slid aside would open.
  useEffect(() => dropDraggedPresses(row.current), [])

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
      <TextView isWording weight="bold" ink="white">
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
      <View ref={row} style={[styles.row, direction && { direction: 'rtl' }]}>
        {children(open)}
      </View>
    </ReanimatedSwipeable>
  )
}
