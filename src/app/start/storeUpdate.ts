import { Linking } from 'react-native'
import { text } from '@/localisation/strings'
import { findStoreUpdate } from '@/platform/app/storeUpdate'
import { AppCache } from '@/store/preferences'
import type { Start } from './createStart'
import { inTime } from './inTime'
import { leaveSplash } from './leave'

/** The bank's policy: with 0, the app never looks for an update; with 1, it offers one; otherwise, it requires it. */
export async function offerStoreUpdate({ whileActive, ask }: Start) {
  const policy = AppCache.get('KEY_CHECK_FOR_APP_UPDATE')
  if (policy === 0) return
  const store = await whileActive(inTime(findStoreUpdate()).catch(() => undefined))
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
