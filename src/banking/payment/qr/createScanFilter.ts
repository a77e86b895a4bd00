/** In milliseconds. */
const REPEAT_AFTER = 5000

/** A camera tells the same code many times a second. It counts once, and again only some time after what followed on it. */
export function createScanFilter() {
  let last: string | undefined
  let since = 0
  return {
    /** The scanner looks again, after whatever had covered it. */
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
