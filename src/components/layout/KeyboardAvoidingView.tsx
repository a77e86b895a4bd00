import type { ReactNode } from 'react'
import { KeyboardAvoidingView as Avoiding } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useInsets } from './useInsets'

type Props = {
  /** How far its parent's top is from the window's, if that isn't a `SafeView`. */
  offset?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Ends above the phone's keyboard while that is open. */
export function KeyboardAvoidingView({ offset, style, children }: Props) {
  const { top } = useInsets()
  return (
    <Avoiding behavior="padding" keyboardVerticalOffset={offset ?? top} style={[{ flex: 1 }, style]}>
      {children}
    </Avoiding>
  )
}
