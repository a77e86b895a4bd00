import { text } from '@/localisation/strings'
import { confirm } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isOnline } from '@/platform/device/network'
import { leave } from './leave'

/** Asks until there is a network, or until the user gives up. */
export async function connection() {
  while (!(await isOnline())) {
    const isTrying = await confirm(
      {
        dialogType: DialogTypes.NetworkError,
        title: text('common.networkError'),
        description: text('error.message.network'),
        positiveText: text('common.tryAgain'),
        negativeText: text('common.exit'),
      },
      'waits',
    )
    if (!isTrying) await leave()
  }
}
