/** The longest time for a timer. With a longer one, it would fire at once. */
const LONGEST = 2 ** 31 - 1

/**
 * Calls `onIdle` when the last touch is `limit` milliseconds ago. It compares times of day, because timers stop while
 * the phone sleeps or the browser tab is hidden. A thief can set the phone's clock back, but not `trueTime`, which is
 * NaN while it is unknown.
 */
export function watchIdleness(limit: number, onIdle: () => void, trueTime: () => number = () => NaN) {
  let lastTouch = Date.now()
  let lastTrueTouch = trueTime()
  let timer: ReturnType<typeof setTimeout>

  /** By the clock that shows more time since the last touch. `trueTime` only counts if it was known then. */
  const left = () => limit - Math.max(Date.now() - lastTouch, trueTime() - lastTrueTouch || 0)

  function check() {
    clearTimeout(timer)
    // If the clock was set back, the user must not get that time again.
    lastTouch = Math.min(lastTouch, Date.now())
    if (left() <= 0) onIdle()
    else timer = setTimeout(check, Math.min(left(), LONGEST))
  }
  check()

  return {
    check,
    /** A touch after the limit doesn't count, such as the one that wakes the phone. */
    touch() {
      if (left() <= 0) return check()
      lastTouch = Date.now()
      // When the phone corrects its clock, `trueTime` is too early until the time servers answer again. As the time of
      // the last touch, it would then make an active user look idle.
      lastTrueTouch = Math.max(lastTrueTouch || 0, trueTime())
    },
    stop: () => clearTimeout(timer),
  }
}
