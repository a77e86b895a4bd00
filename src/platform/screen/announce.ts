import { Platform } from 'react-native'
import * as reader from './reader'

/** Gives the function that takes it back, and tells whether it could. */
export const say = (words: string) => reader.speak(words)

/** What has come up on the page with the role "alert" or "status", of which phones know nothing. */
export const sayWhatIsNew = (words: string) => reader.speak(words)

/** What an `aria-live` view says by itself elsewhere: iOS knows no such views. */
export const announce = (words: string) => (Platform.OS === 'ios' ? say(words) : () => false)
