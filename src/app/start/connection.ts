import { text } from '@/localisation/strings'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isOnline } from '@/platform/device/network'
import type { Start } from './createStart'
import { leaveSplash } from './leave'

/** Asks until there is a network, or until the user gives up. */
export async function connection({ still, ask }: Start) {
  while (!(await still(isOnline()))) {
    const pressed = await ask({
      dialogType: DialogTypes.NetworkError,
      title: text('common.networkError'),
      description: text('error.message.network'),
      positiveText: text('common.tryAgain'),
      negativeText: text('common.exit'),
    })
    if (pressed !== 'positive') await leaveSplash()
  }
}
