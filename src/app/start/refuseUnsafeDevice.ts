import { logger } from '@/core/log/logger'
import { text } from '@/localisation/strings'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { findDanger } from '@/platform/device/integrity'
import type { Start } from './createStart'
import { leaveSplash } from './leave'

const messages = { rooted: 'common.rootJailBrokeMessage', emulator: 'common.emulatorDetected' } as const

/** Quits on a device that others may control. Development builds run anywhere. */
export async function refuseUnsafeDevice({ whileActive, ask }: Start) {
  if (__DEV__) return
  const danger = await whileActive(
    findDanger().catch((error) => logger('The device can not be checked', String(error))),
  )
  if (!danger) return
  await ask({ dialogType: DialogTypes.Failure, description: text(messages[danger]) })
  await leaveSplash()
}
