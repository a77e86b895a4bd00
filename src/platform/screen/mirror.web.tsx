import { View } from 'react-native'
import { isRightToLeft } from './direction'
import type * as phone from './mirror'

/** Lets styles that speak of start and end follow the direction of the layout. */
export const Mirror: typeof phone.Mirror = ({ children }) => {
  const direction = { dir: isRightToLeft() ? 'rtl' : 'ltr' }
  return (
    <View {...direction} style={{ flex: 1 }}>
      {children}
    </View>
  )
}

/** Browsers would put a name in Latin letters to the left, whatever stands round it. */
export const textStart: typeof phone.textStart = () => (isRightToLeft() ? 'right' : 'left')

export const textEnd: typeof phone.textEnd = () => (isRightToLeft() ? 'left' : 'right')
