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

/** If the phone no longer asks for a permission, the user can still allow it in the phone's settings. */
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

/** Whether the app has the permission. Asks the user if necessary. */
export async function ensurePermission(kind: PermissionKind) {
  const before = await readPermission(kind)
  // Android also calls a permission blocked if the user has only closed the phone's question. It asks again then.
  let status = before === 'granted' ? before : await requestPermission(kind)
  if (before === 'blocked' && status === 'blocked') status = await askForSettings(kind)
  keep({ [kind]: status === 'granted' })
  return status === 'granted'
}

/** Stores the permissions for the switches on screens. */
function keep(changes: Readonly<Record<string, boolean>>) {
  const known = AppCache.get('Key_Permission')
  const hasChanged = Object.entries(changes).some(([kind, isGranted]) => known[kind] !== isGranted)
  if (hasChanged) AppCache.set({ Key_Permission: { ...known, ...changes } })
}

/** The permissions for which the bank's pages may have switches. */
const shown = ['Contacts', 'Location', 'Storage', 'Biometric', 'Camera', 'Notification'] as const

/** Reads the permissions again, since the user may have changed them in the phone's settings. */
export async function refreshPermissions() {
  const statuses = await Promise.all(shown.map(readPermission))
  keep(Object.fromEntries(shown.map((kind, position) => [kind, statuses[position] === 'granted'])))
}

const isShown = (name: string): name is PermissionKind => shown.some((kind) => kind === name)

/**
 * Called when the user turns a switch on one of the bank's pages. A permission can only be switched off in the phone's
 * settings. The biometric login is a setting of the app, and the user confirms each change by fingerprint or face.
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
