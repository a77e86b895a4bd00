import { Appearance } from 'react-native'

/** Makes keyboards and web pages use the app's dark or light mode instead of the phone's. */
export const setNight = (isNight: boolean) => Appearance.setColorScheme(isNight ? 'dark' : 'light')
