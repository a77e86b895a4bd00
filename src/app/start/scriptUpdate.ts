import type { ScriptUpdate } from '@/core/records/scriptUpdate'
import { formatBytes } from '@/core/text/formats'
import { text } from '@/localisation/strings'
import { runUpdate } from '@/navigation/overlays/update'
import { findUpdate, startNewest } from '@/platform/app/appUpdate'
import type { Start } from './createStart'
import { inTime } from './inTime'

/** If the update service fails, the app starts without an update. */
export const findScriptUpdate = () => inTime(findUpdate()).catch(() => undefined)

export async function offerScriptUpdate({ whileActive, ask }: Start, update: ScriptUpdate | undefined) {
  if (!update) return
  const { packageSize, description, isMandatory } = update
  const pressed = await ask({
    image: 'ic_dialog_force_update',
    title: text('common.codePushTitleMsg'),
    description: [
      `${text('common.codePushUpdateDescriptionMsg')}\n`,
      `Download Size: ${formatBytes(packageSize)}`,
      `Description: ${description}`,
    ].join('\n'),
    positiveText: text('common.updatePositive'),
    negativeText: isMandatory ? undefined : text('common.updateNegative'),
  })
  if (pressed !== 'positive') return
  await whileActive(runUpdate(update))
  await startNewest()
}
