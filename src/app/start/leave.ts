import { exitApp } from '@/navigation/back'

/** Ends the start, and the app where that is possible. Whoever awaits it never goes on. */
export function leaveSplash() {
  exitApp()
  return new Promise<never>(() => {})
}
