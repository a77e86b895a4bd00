import { shareAsync } from 'expo-sharing'
import { Share } from 'react-native'

type Shared = Readonly<{ title: string; message: string; url: string }>
/** Gives `true` if the content was copied instead, because the browser can't share. */
export type ShareContent = (shared: Shared) => Promise<boolean>

/** Opens the phone's share dialog for a file, a link or else the text. */
export const shareContent: ShareContent = async ({ title, message, url }) => {
  if (/^(file:|\/)/.test(url)) await shareAsync(url, { dialogTitle: title })
  else await Share.share({ title, message: url || message }, { dialogTitle: title })
  return false
}
