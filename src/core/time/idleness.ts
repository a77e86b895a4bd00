/** Timers take no longer time than this, and would go off at once. */
const LONGEST = 2 ** 31 - 1

/**
 * Tells once when the last touch is `limit` milliseconds ago. It compares times of day, because the timers of a
 * sleeping phone or a hidden browser tab stand still.
 */
export function watchIdleness(limit: number, onIdle: () => void) {
  let lastTouch = Date.now()
  let timer: ReturnType<typeof setTimeout>

  function check() {
    clearTimeout(timer)
    // A clock that was set back would give its user all that time again.
    lastTouch = Math.min(lastTouch, Date.now())
    const left = lastTouch + limit - Date.now()
    if (left <= 0) onIdle()
    else timer = setTimeout(check, Math.min(left, LONGEST))
  }
  check()

  return {
    check,
    /** The touch that wakes the phone comes too late. */
    touch() {
      if (Date.now() < lastTouch + limit) lastTouch = Date.now()
      else check()
    },
    stop: () => clearTimeout(timer),
  }
}
