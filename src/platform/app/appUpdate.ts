import {
  addUpdatesStateChangeListener,
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEnabled,
  reloadAsync,
} from 'expo-updates'
import type { Manifest } from 'expo-updates'
import { readUpdate } from '@/core/records/scriptUpdate'
import type { ScriptUpdate } from '@/core/records/scriptUpdate'

export type UpdateStatus =
  | 'checking'
  | 'downloading'
  | 'installing'
  | 'inProgress'
  | 'error'
  | 'installed'
  | 'upToDate'
  | 'awaitingUser'
  | 'ignored'

export type FindUpdate = () => Promise<ScriptUpdate | undefined>
export type SyncUpdate = (
  onStatus: (status: UpdateStatus) => void,
  onProgress: (receivedBytes: number, totalBytes: number) => void,
) => Promise<void>

/** Reads what was added to the script's manifest when it was published. */
const factsOf = (manifest: Manifest | undefined) =>
  manifest && readUpdate('metadata' in manifest ? manifest.metadata : undefined)

/** The newest script of the app, if this isn't it. */
export const findUpdate: FindUpdate = async () =>
  isEnabled ? factsOf((await checkForUpdateAsync()).manifest) : undefined

/** Loads the newest script of the app, which runs after the next restart. The last status is the result. */
export const syncUpdate: SyncUpdate = async (onStatus, onProgress) => {
  onStatus('checking')
  const facts = factsOf((await checkForUpdateAsync()).manifest)
  if (!facts) return onStatus('upToDate')
  onStatus('downloading')
  const size = facts.packageSize
  const progress = addUpdatesStateChangeListener(({ context }) => {
    if (size > 0) onProgress(Math.round(context.downloadProgress * size), size)
  })
  try {
    await fetchUpdateAsync()
  } finally {
    progress.remove()
  }
  onStatus('installed')
}

/** Restarts the app with its newest script. The promise never resolves, so the caller doesn't go on. */
export async function startNewest(): Promise<never> {
  await reloadAsync()
  return new Promise(() => {})
}
