import { useRef } from 'react'
import type { ComponentRef, Ref } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import type { GestureResponderEvent, KeyDownEvent, PressableProps, Role, StyleProp, ViewStyle } from 'react-native'
import { notePressed } from '@/platform/screen/layer'
import { acceptsPress } from '@/platform/screen/pressGuard'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

export type TouchableButtonProps = Omit<PressableProps, 'onPress' | 'style' | 'aria-label' | 'accessibilityLabel'> & {
  /** For screen readers: the visible text, or the meaning of a picture. */
  label: string
  onPress?: () => void
  /** A press counts only after a pause of 2.5 seconds instead of 0.3. */
  isDisableAfterClick?: boolean
  /** The button may send what the page shows, so the user needs time to read it (`acceptsPress`). */
  isMain?: boolean
  /** Each press counts, however quick, since it only does a little more of the same. */
  isRepeatable?: boolean
  /** Whether a touch dims the content. */
  type?: 'TouchableWithoutFeedback' | 'TouchableOpacity'
  testLabel?: string
  style?: StyleProp<ViewStyle>
  ref?: Ref<ComponentRef<typeof Pressable>>
}

const makeStyles = ({ radius, touch }: Theme) =>
  StyleSheet.create({
    button: { minWidth: touch, minHeight: touch, justifyContent: 'center', borderRadius: radius.field },
    dimmed: { opacity: 0.5 },
  })

/** In browsers, the space bar presses buttons by itself, but not these roles. */
const pressedBySpace = new Set<Role>(['checkbox', 'combobox', 'radio', 'switch', 'tab'])

/**
 * Use this for everything that can be pressed. It is large enough for a finger, and ignores a second tap right after
 * the first one, unless it is repeatable.
 */
export function TouchableButton({
  label,
  onPress,
  isDisableAfterClick = false,
  isMain = false,
  isRepeatable = false,
  type,
  role = 'button',
  testLabel,
  style,
  ...rest
}: TouchableButtonProps) {
  const { button, dimmed } = useStyles(makeStyles)
  const lastPress = useRef(-Infinity)

  const press = () => {
    if (!acceptsPress(isMain)) return
    const now = performance.now()
    const isRepeated = now - lastPress.current < (isDisableAfterClick ? 2500 : 300)
    lastPress.current = now
    if (isRepeatable || !isRepeated) onPress?.()
  }

  const pressByHand = ({ currentTarget }: GestureResponderEvent) => {
    if (typeof currentTarget !== 'number') notePressed(currentTarget)
    press()
  }

  const pressBySpace = (event: KeyDownEvent) => {
    if (event.nativeEvent.key !== ' ' || !pressedBySpace.has(role)) return
    event.preventDefault()
    press()
  }

  return (
    <Pressable
      role={role}
      onKeyDown={pressBySpace}
      aria-label={label}
      testID={testLabel}
      {...rest}
      onPress={pressByHand}
      style={({ pressed }) => [button, style, pressed && type === 'TouchableOpacity' && dimmed]}
    />
  )
}
