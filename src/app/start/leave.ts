import { closeOrRestartApp } from '@/navigation/back'

/** Ends the start, and the app where that is possible. Whoever awaits it never goes on. */
export function leaveSplash() {
  closeOrRestartApp()
  return new Promise<never>(() => {})
}
