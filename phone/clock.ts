type Timer = { at: number; every?: number; work: () => void }

/** The phone's clock. It stands still until a journey moves it, so that slow machines don't matter. */
export function createClock(start = Date.now()) {
  const timers = new Map<number, Timer>()
  let now = start
  let count = 0

  const timer =
    (repeats: boolean) =>
    (work: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) => {
      const delay = Number(ms) || 0
      const every = repeats ? Math.max(delay, 1) : undefined
      timers.set(++count, { at: now + delay, every, work: () => work(...args) })
      return count
    }
  const clear = (id: number) => void timers.delete(id)
  const elapsed = () => now - start
  const setTimeout = timer(false)

  /** The next timer that is due by this time. */
  function nextBy(time: number) {
    let next: [number, Timer] | undefined
    for (const entry of timers) if (entry[1].at <= (next ? next[1].at - 1 : time)) next = entry
    return next
  }

  return {
    now: () => now,
    elapsed,
    /** The functions that a phone provides to the script. */
    globals: {
      setTimeout,
      setInterval: timer(true),
      requestAnimationFrame: (work: (time: number) => void) => setTimeout(() => work(elapsed()), 16),
      clearTimeout: clear,
      clearInterval: clear,
      cancelAnimationFrame: clear,
      nativePerformanceNow: elapsed,
    },
    setTimeout,
    /** Runs one timer that is due now. Returns false if there is none. */
    runDue() {
      const next = nextBy(now)
      if (!next) return false
      const [id, due] = next
      if (due.every) due.at += due.every
      else timers.delete(id)
      due.work()
      return true
    },
    /** Moves on to the next timer, but not past this time. */
    moveOn(end: number) {
      now = nextBy(end)?.[1].at ?? end
    },
  }
}

export type Clock = ReturnType<typeof createClock>
