import { Platform } from 'react-native'
import { quietly } from '../../core/quietly'
import { ensurePermission } from '../../navigation/permissions'
import { openChannel } from '../../platform/push'

/** Asks whether notices may be shown. On Android the start goes on meanwhile; iOS shows its question above the app. */
export async function setUpPush() {
  const answer = openChannel().then(() => ensurePermission('Notification'))
  quietly('Notices can not be shown', answer)
  if (Platform.OS === 'ios') await answer.catch(() => {})
}
