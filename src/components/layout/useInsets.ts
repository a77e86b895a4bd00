import { use } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

const none = { top: 0, right: 0, bottom: 0, left: 0 }

/** The space that the phone's bars, notch and corners need at each edge of the window. */
export const useInsets = () => use(SafeAreaInsetsContext) ?? none
