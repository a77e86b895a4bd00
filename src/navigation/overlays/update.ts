import type { ScriptUpdate } from '@/core/records/scriptUpdate'
import type { TranslationKey } from '@/localisation/strings'
import { syncUpdate } from '@/platform/app/appUpdate'
import type { UpdateStatus } from '@/platform/app/appUpdate'
import type { UpdateProgress } from './overlayKinds'
import { openOverlay } from './overlayStack'
import { createValue } from '../value'

/** A status without a title doesn't change the visible one. */
const statuses: Readonly<Record<UpdateStatus, { title?: TranslationKey; isOver: boolean }>> = {
  checking: { title: 'common.codePushStateCheckingUpdate', isOver: false },
  downloading: { title: 'common.codePushStateDownloadingPackage', isOver: false },
  installing: { title: 'common.codePushStateInstallingUpdate', isOver: false },
  inProgress: { title: 'common.codePushStateSyncProgress', isOver: false },
  error: { title: 'common.codePushStateUnknownError', isOver: true },
  installed: { title: 'common.codePushStateUpdateInstalled', isOver: true },
  upToDate: { title: 'common.codePushStateUpToDate', isOver: true },
  awaitingUser: { isOver: true },
  ignored: { isOver: true },
}

/** Loads and installs the update behind a sheet that covers the app. Resolves when the user presses "restart". */
export async function runUpdate({ packageSize, description }: ScriptUpdate) {
  const progress = createValue<UpdateProgress>({
    title: 'common.codePushStateCheckingUpdate',
    isDownloading: false,
    isOver: false,
    receivedBytes: 0,
    totalBytes: packageSize,
  })
  const change = (changes: Partial<UpdateProgress>) => progress.set({ ...progress.get(), ...changes })
  const judge = (status: UpdateStatus) => change({ ...statuses[status], isDownloading: status === 'downloading' })

  const sheet = openOverlay('update', { description, progress })
  syncUpdate(judge, (receivedBytes, totalBytes) => change({ receivedBytes, totalBytes })).catch(() => judge('error'))
  await sheet?.gone
}
