import { Linking } from 'react-native'
import { text } from '@/localisation/strings'
import { findStoreUpdate } from '@/platform/app/storeUpdate'
import { AppCache } from '@/store/preferences'
import type { Start } from './createStart'
import { inTime } from './inTime'
import { leaveSplash } from './leave'

/** The bank's policy: 0 never looks for a newer app, 1 leaves the choice to the user, any other insists. */
export async function offerStoreUpdate({ still, ask }: Start) {
  const policy = AppCache.get('KEY_CHECK_FOR_APP_UPDATE')
  if (policy === 0) return
  const store = await still(inTime(findStoreUpdate()).catch(() => undefined))
  if (!store) return
  const pressed = await ask({
    image: 'ic_dialog_force_update',
    title: text('common.appUpdateTitleMsg'),
    description: text('common.appUpdateDescriptionMsg'),
    positiveText: text('common.updatePositive'),
    negativeText: policy === 1 ? text('common.updateNegative') : undefined,
  })
  if (pressed !== 'positive') return
  await Linking.openURL(store)
  await leaveSplash()
}
