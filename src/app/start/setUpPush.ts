import { Platform } from 'react-native'
import { quietly } from '@/core/log/quietly'
import { requestPermission } from '@/platform/device/permissions'
import { openChannel } from '@/platform/device/push'

/**
 * Has the phone ask the user for the permission to show notifications, which it does only once. On Android, the start
 * goes on meanwhile. On iOS, it waits, since the dialog covers the app.
 */
export async function setUpPush() {
  const answer = openChannel().then(() => requestPermission('Notification'))
  quietly('Notices can not be shown', answer)
  if (Platform.OS === 'ios') await answer.catch(() => {})
}
