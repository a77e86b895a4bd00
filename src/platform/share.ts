import { File, Paths } from 'expo-file-system'
import { shareAsync } from 'expo-sharing'
import { Share } from 'react-native'
import { fromBase64 } from '../core/base64'

export type Shared = Readonly<{ title: string; message: string; url: string }>
/** Tells whether the content was copied, where nothing can be shared. */
export type ShareContent = (shared: Shared) => Promise<boolean>

/** Other apps take pictures as files only. */
async function saveData(address: string) {
  const [head = '', content = ''] = address.split(',')
  const file = new File(Paths.cache, `shared.${/image\/(\w+)/.exec(head)?.[1] ?? 'png'}`)
  await file.write(fromBase64(content))
  return file.uri
}

/** Opens the phone's share dialog for a file, a link or else the text. */
export const shareContent: ShareContent = async ({ title, message, url }) => {
  const address = url.startsWith('data:') ? await saveData(url) : url
  if (/^(file:|\/)/.test(address)) await shareAsync(address, { dialogTitle: title })
  else await Share.share({ title, message: address || message }, { dialogTitle: title })
  return false
}
