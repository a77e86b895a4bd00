/** Timers take no longer time than this, and would go off at once. */
const LONGEST = 2 ** 31 - 1

/**
 * Tells once when the last touch is `limit` milliseconds ago. It compares times of day, because the timers of a
 * sleeping phone or a hidden browser tab stand still. Whoever finds the phone can set its clock back, but not `trueTime`,
 * which is NaN while it isn't known.
 */
export function watchIdleness(limit: number, onIdle: () => void, trueTime: () => number = () => NaN) {
  let lastTouch = Date.now()
  let lastTrueTouch = trueTime()
  let timer: ReturnType<typeof setTimeout>

  /** By the clock that has gone furthest since the last touch. One that was unknown then says nothing. */
  const left = () => limit - Math.max(Date.now() - lastTouch, trueTime() - lastTrueTouch || 0)

  function check() {
    clearTimeout(timer)
    // A clock that was set back would give its user all that time again.
    lastTouch = Math.min(lastTouch, Date.now())
    if (left() <= 0) onIdle()
    else timer = setTimeout(check, Math.min(left(), LONGEST))
  }
  check()

  return {
    check,
    /** The touch that wakes the phone comes too late. */
    touch() {
      if (left() <= 0) return check()
      lastTouch = Date.now()
      // With the phone's clock, the true time seems to go back until the next answer says better. By a touch of then, a user
      // whose phone had only corrected its clock would have been away for long.
      lastTrueTouch = Math.max(lastTrueTouch || 0, trueTime())
    },
    stop: () => clearTimeout(timer),
  }
}
