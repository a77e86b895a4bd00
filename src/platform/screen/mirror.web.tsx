import { View } from 'react-native'
import { isRightToLeft } from './direction'
import type * as phone from './mirror'

/** Makes "start" and "end" in styles follow the direction of the layout. */
export const Mirror: typeof phone.Mirror = ({ children }) => {
  const direction = { dir: isRightToLeft() ? 'rtl' : 'ltr' }
  return (
    <View {...direction} style={{ flex: 1 }}>
      {children}
    </View>
  )
}

/** Otherwise, browsers would align a name in Latin letters to the left, even in a layout from right to left. */
export const textStart: typeof phone.textStart = () => (isRightToLeft() ? 'right' : 'left')

export const textEnd: typeof phone.textEnd = () => (isRightToLeft() ? 'left' : 'right')
