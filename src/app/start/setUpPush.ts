import { Platform } from 'react-native'
import { logger } from '../../core/logger'
import { ensurePermission } from '../../navigation/permissions'
import { openChannel } from '../../platform/push'

/** Asks whether notices may be shown. On Android the start goes on meanwhile; iOS shows its question above the app. */
export async function setUpPush() {
  try {
    await openChannel()
    const answer = ensurePermission('Notification')
    if (Platform.OS === 'ios') await answer
  } catch (error) {
    logger('Notices can not be shown', String(error))
  }
}
