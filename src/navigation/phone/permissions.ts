import { Linking } from 'react-native'
import { text } from '@/localisation/strings'
import { readPermission, requestPermission } from '@/platform/device/permissions'
import type { PermissionKind } from '@/platform/device/permissions'
import { AppCache } from '@/store/preferences'
import { confirm } from '../overlays/alerts'
import { checkBiometric } from './biometrics'
import { comeBack } from './comeBack'
import { DialogTypes } from '../overlays/overlayKinds'
import { showToast } from '../overlays/toast'

/** What the phone no longer asks for can still be allowed in its settings. */
async function askForSettings(kind: PermissionKind) {
  const isLeaving = await confirm({
    dialogType: DialogTypes.Info,
    image: 'ic_dialog_warning',
    title: `${text('common.info')}!`,
    description: text('permissions.reject.message'),
    positiveText: text('permissions.settings.title'),
    negativeText: text('common.cancel'),
  })
  if (!isLeaving) return 'blocked'
  const isBack = comeBack()
  const areOpen = await Linking.openSettings().then(
    () => true,
    () => false,
  )
  if (areOpen) await isBack
  return readPermission(kind)
}

/** Whether the app may use it. Asks the user if need be. */
export async function ensurePermission(kind: PermissionKind) {
  const asks = { granted: readPermission, denied: requestPermission, blocked: askForSettings }
  const status = await asks[await readPermission(kind)](kind)
  keep({ [kind]: status === 'granted' })
  return status === 'granted'
}

/** What screens draw switches from. */
function keep(changes: Readonly<Record<string, boolean>>) {
  const known = AppCache.get('Key_Permission')
  const isNews = Object.entries(changes).some(([kind, isGranted]) => known[kind] !== isGranted)
  if (isNews) AppCache.set({ Key_Permission: { ...known, ...changes } })
}

/** What the bank's pages may have switches for. */
const shown = ['Contacts', 'Location', 'Storage', 'Biometric', 'Camera', 'Notification'] as const

/** The user may have changed them in the phone's settings. */
export async function refreshPermissions() {
  const statuses = await Promise.all(shown.map(readPermission))
  keep(Object.fromEntries(shown.map((kind, place) => [kind, statuses[place] === 'granted'])))
}

const isShown = (name: string): name is PermissionKind => shown.some((kind) => kind === name)

/**
 * Does what a switch of the bank's pages asks for. A permission can be taken back in the phone's settings only. The
 * login by finger or face is the app's own affair, but each change wants to see one.
 */
export async function turnPermission(name: string, isOn: boolean) {
  if (name === 'Biometric') {
    const isSure = (await ensurePermission(name)) && (await checkBiometric())
    if (isSure) AppCache.set({ KEY_Fingerprint: !AppCache.get('KEY_Fingerprint') })
  } else if (isOn && name !== '') {
    if (isShown(name)) await ensurePermission(name)
  } else {
    try {
      await Linking.openSettings()
    } catch {
      showToast(text('permission.canOpenSetting'))
    }
  }
}
