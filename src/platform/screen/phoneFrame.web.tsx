import { useWindowDimensions, View } from 'react-native'
import type * as phone from './phoneFrame'

/** A large one, held upright. */
const TABLET = 840
const PHONE = { widest: 390, narrowest: 340, widthToHeight: 0.53 }

/** A low window gets a narrower phone: on a squat one, the pictures that fill the screen would be cut. */
export const appWidth: typeof phone.appWidth = ({ width, height }) =>
  width > TABLET ? Math.min(PHONE.widest, Math.max(PHONE.narrowest, Math.floor(height * PHONE.widthToHeight))) : width

// A computer's scroll bars would take their room from the page; a phone's lie over it.
document.head.append(
  Object.assign(document.createElement('style'), {
    textContent: `@media (width > ${TABLET}px) { * { scrollbar-width: none } }`,
  }),
)

/** In a window wider than a tablet, the app stands in the middle, as wide as a phone. */
export const PhoneFrame: typeof phone.PhoneFrame = ({ isNight, children }) => {
  const whole = useWindowDimensions()
  return (
    <View style={{ flex: 1, alignItems: 'center', backgroundColor: isNight ? '#1E1E1E' : '#E7E8EC' }}>
      <View
        style={{
          flex: 1,
          width: whole.width > TABLET ? appWidth(whole) : '100%',
          // What is merely hidden, a browser scrolls to when it gets the focus.
          overflow: 'clip' as 'hidden',
          boxShadow: '0 0 24px rgba(30, 32, 39, 0.16)',
        }}
      >
        {children}
      </View>
    </View>
  )
}
