import { reloadAppAsync } from 'expo'

/** Starts the app's script anew. Whoever awaits it never goes on. */
export async function restartApp(): Promise<never> {
  await reloadAppAsync()
  return new Promise(() => {})
}
