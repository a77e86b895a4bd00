import { closeOrRestartApp } from '@/navigation/back'

/** Closes the app if possible, or starts it again. The promise never resolves, so the caller doesn't go on. */
export function leaveSplash() {
  closeOrRestartApp()
  return new Promise<never>(() => {})
}
