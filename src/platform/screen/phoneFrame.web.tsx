import { useWindowDimensions, View } from 'react-native'
import type * as phone from './phoneFrame'

/** The width of a large tablet in portrait. */
const TABLET = 840
const SIDEWAYS_PHONE = { width: 960, height: 500 }
const COLUMN = { widest: 390, narrowest: 320, widthToHeight: 0.53 }

/** In a low window, the column is narrower. Otherwise, pictures that fill the screen would be cut off. */
export const appWidth: typeof phone.appWidth = ({ width, height }) => {
  if (width <= TABLET || (width <= SIDEWAYS_PHONE.width && height <= SIDEWAYS_PHONE.height)) return width
  return Math.min(COLUMN.widest, Math.max(COLUMN.narrowest, Math.floor(height * COLUMN.widthToHeight)))
}

/** A phone's keyboard makes the window lower, but covers the app instead of shrinking it. */
export const appHeight: typeof phone.appHeight = () => document.documentElement.clientHeight

// On computers, scroll bars would make the page narrower; on phones, they lie over it.
document.head.append(
  Object.assign(document.createElement('style'), { textContent: '#column * { scrollbar-width: none }' }),
)

/** In a window wider than a tablet, the app stands in the middle, as wide as a phone. */
export const PhoneFrame: typeof phone.PhoneFrame = ({ isNight, children }) => {
  const whole = useWindowDimensions()
  const width = appWidth(whole)
  const isColumn = width < whole.width
  return (
    <View style={{ flex: 1, alignItems: 'center', backgroundColor: isNight ? '#1E1E1E' : '#E7E8EC' }}>
      <View
        id={isColumn ? 'column' : undefined}
        style={{
          flex: 1,
          width: isColumn ? width : '100%',
          // With "hidden", browsers would still scroll to hidden content that gets the focus.
          overflow: 'clip' as 'hidden',
          boxShadow: '0 0 24px rgba(30, 32, 39, 0.16)',
        }}
      >
        {children}
      </View>
    </View>
  )
}
