import { BackHandler } from 'react-native'

let pressed = () => {}

/** Calls the listener when the user presses the phone's back button. The system then doesn't leave the app by itself. */
export function onBackButton(listener: () => void) {
  pressed = listener
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    listener()
    return true
  })
  return () => subscription.remove()
}

/** For back buttons on the screen. iPhones have no other ones. */
export const pressBackButton = () => pressed()

/** Only Android lets an app close itself. */
export const closeApp = () => BackHandler.exitApp()
