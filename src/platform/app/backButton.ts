import { BackHandler } from 'react-native'

let pressed = () => {}

/** Every press of the phone's back button; the system's own answer, leaving the app, never runs. */
export function onBackButton(listener: () => void) {
  pressed = listener
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    listener()
    return true
  })
  return () => subscription.remove()
}

/** For a button on the screen that does the same. iPhones have no other. */
export const pressBackButton = () => pressed()

/** Only Android lets an app close itself. */
export const closeApp = () => BackHandler.exitApp()
