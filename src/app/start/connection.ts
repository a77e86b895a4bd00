import { text } from '@/localisation/strings'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { isOnline } from '@/platform/device/network'
import type { Start } from './createStart'
import { leaveSplash } from './leave'

/** Waits for a network. Without one, the user can try again or quit. */
export async function connection({ whileActive, ask }: Start) {
  while (!(await whileActive(isOnline()))) {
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
