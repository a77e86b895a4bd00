import { use } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

const none = { top: 0, right: 0, bottom: 0, left: 0 }

/** What the phone's own bars, notch and corners take from each edge of the window. */
export const useInsets = () => use(SafeAreaInsetsContext) ?? none
