import { readUpdate } from '@/core/records/scriptUpdate'
import { readOwn } from '@/core/values/objects'
import type { FindUpdate, SyncUpdate } from './appUpdate'
import { getEnv, updateUrl } from './build'
import { restartApp } from './restart'

/** Browsers load the newest script by themselves. Only the sandbox bank imitates an update service for them. */
export const findUpdate: FindUpdate = async () => {
  if (getEnv() !== 'sandbox') return undefined
  const facts: unknown = await (await fetch(updateUrl)).json()
  return readOwn(facts, 'isPending') === true ? readUpdate(facts) : undefined
}

export const syncUpdate: SyncUpdate = async (onStatus, onProgress) => {
  onStatus('checking')
  const update = await findUpdate()
  if (!update) return onStatus('upToDate')
  onStatus('downloading')
  const { body } = await fetch(`${updateUrl}/package`)
  const reader = body?.getReader()
  let received = 0
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    received += piece.value.length
    onProgress(received, update.packageSize)
  }
  onStatus('installed')
}

export const startNewest = restartApp
