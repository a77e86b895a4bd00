/** Timers take no longer time than this, and would go off at once. */
const LONGEST = 2 ** 31 - 1

/** In milliseconds since 1970; NaN while it isn't known. */
type Clock = () => number

/**
 * Tells once when the last touch is `limit` milliseconds ago. It compares times of day, because the timers of a
 * sleeping phone or a hidden browser tab stand still. Whoever finds the phone can set its clock back, but not `trueTime`.
 */
export function watchIdleness(limit: number, onIdle: () => void, trueTime: Clock = () => NaN) {
  const clocks: readonly Clock[] = [() => Date.now(), trueTime]
  let touches = clocks.map((clock) => clock())
  let timer: ReturnType<typeof setTimeout>

  /** By the clock that has gone furthest since the last touch. One that was unknown then says nothing. */
  const left = () => limit - Math.max(...clocks.map((clock, place) => clock() - touches[place]! || 0))

  function check() {
    clearTimeout(timer)
    // A clock that was set back would give its user all that time again.
    touches = touches.map((touch, place) => Math.min(touch, clocks[place]!()))
    if (left() <= 0) onIdle()
    else timer = setTimeout(check, Math.min(left(), LONGEST))
  }
  check()

  return {
    check,
    /** The touch that wakes the phone comes too late. */
    touch() {
      if (left() > 0) touches = clocks.map((clock) => clock())
      else check()
    },
    stop: () => clearTimeout(timer),
  }
}
