import { Platform } from 'react-native'
import { quietly } from '@/core/log/quietly'
import { requestPermission } from '@/platform/device/permissions'
import { openChannel } from '@/platform/device/push'

/**
 * Lets the phone ask once whether notices may be shown; whoever has said no isn't bothered at each start. On Android the
 * start goes on meanwhile; iOS shows its question above the app.
 */
export async function setUpPush() {
  const answer = openChannel().then(() => requestPermission('Notification'))
  quietly('Notices can not be shown', answer)
  if (Platform.OS === 'ios') await answer.catch(() => {})
}
