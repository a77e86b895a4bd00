import { reloadAppAsync } from 'expo'

/** Restarts the app's script. The promise never resolves, so the caller doesn't go on. */
export async function restartApp(): Promise<never> {
  await reloadAppAsync()
  return new Promise(() => {})
}
