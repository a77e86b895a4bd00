import { BackHandler } from 'react-native'

/** Every press of the phone's back button; the system's own answer, leaving the app, never runs. */
export function onBackButton(listener: () => void) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    listener()
    return true
  })
  return () => subscription.remove()
}

/** Only Android lets an app close itself. */
export const closeApp = () => BackHandler.exitApp()
