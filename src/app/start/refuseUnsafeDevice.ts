import { logger } from '@/core/log/logger'
import { text } from '@/localisation/strings'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { findDanger } from '@/platform/device/integrity'
import type { Start } from './createStart'
import { leaveSplash } from './leave'

const messages = { rooted: 'common.rootJailBrokeMessage', emulator: 'common.emulatorDetected' } as const

/** A wallet runs on no device that others may control. Whoever builds the app may try it anywhere. */
export async function refuseUnsafeDevice({ still, ask }: Start) {
  if (__DEV__) return
  const danger = await still(findDanger().catch((error) => logger('The device can not be checked', String(error))))
  if (!danger) return
  await ask({ dialogType: DialogTypes.Failure, description: text(messages[danger]) })
  await leaveSplash()
}
