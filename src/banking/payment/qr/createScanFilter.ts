/** The pause in milliseconds. */
const REPEAT_AFTER = 5000

/** A camera reports the same QR code many times a second. The filter accepts it once, and again only after a pause. */
export function createScanFilter() {
  let last: string | undefined
  let since = 0
  return {
    /** Starts the pause again, when the scanner becomes visible after another screen. */
    restart() {
      since = performance.now()
    },
    accepts(code: string) {
      if (code === last && performance.now() - since < REPEAT_AFTER) return false
      last = code
      since = performance.now()
      return true
    },
  }
}
