import { createContext, use } from 'react'
import type { ReactNode } from 'react'
import { Animated } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { TouchableButton } from '../buttons/TouchableButton'
import type { TouchableButtonProps } from '../buttons/TouchableButton'
import { useCapturing } from './CaptureRegion'
import { usePresence } from './motion'

type Props = {
  style?: StyleProp<ViewStyle>
  /** Without it the content can't be pressed. */
  touchable?: Omit<TouchableButtonProps, 'children'>
  children?: ReactNode
}

const stay = () => {}

/** Whether the content has faded in before, such as a row that comes back after a scroll. */
export const SeenContext = createContext(false)

/** Content that fades in when it is first drawn, such as the row of a list. */
export function AnimatableItem({ style, touchable, children }: Props) {
  const opacity = usePresence(true, stay, 500)
  const isSeen = use(SeenContext)
  // A picture is taken before rows that only it shows would have faded in.
  const isCapturing = useCapturing()
  return (
    <Animated.View style={[style, !isSeen && !isCapturing && { opacity }]}>
      {touchable ? <TouchableButton {...touchable}>{children}</TouchableButton> : children}
    </Animated.View>
  )
}
