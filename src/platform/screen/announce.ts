import { Platform } from 'react-native'
import { say } from './reader'

export { say }

/** What has come up on the page with the role "alert" or "status", of which phones know nothing. */
export const sayWhatIsNew = say

/** What an `aria-live` view says by itself elsewhere: iOS knows no such views. */
export function announce(words: string) {
  if (Platform.OS === 'ios') say(words)
}
