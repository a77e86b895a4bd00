import { Platform } from 'react-native'
import * as reader from './reader'

/** Has a screen reader say the words. The returned function cancels them, and gives `false` if it is too late. */
export const say = (words: string) => reader.speak(words)

/** For new text with the role "alert" or "status", which browsers say by themselves, and phones don't. */
export const announceAlert = (words: string) => reader.speak(words)

/** For text in an `aria-live` view. Only iOS needs this, since it ignores `aria-live`. */
export const announce = (words: string) => (Platform.OS === 'ios' ? say(words) : () => false)
