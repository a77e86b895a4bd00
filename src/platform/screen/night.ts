import { Appearance } from 'react-native'

/** Keyboards, and pages of others in the app, follow its colours in place of the phone's. */
export const setNight = (isNight: boolean) => Appearance.setColorScheme(isNight ? 'dark' : 'light')
