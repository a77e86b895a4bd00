/**
 * Calls the work again after it has ended if there were calls meanwhile, however many. So an older answer can't replace
 * a newer one. Each call resolves when nothing is left to do.
 */
export function latest(work: () => Promise<void>) {
  let isWanted = false
  let running: Promise<void> | undefined
  async function run() {
    try {
      while (isWanted) {
        isWanted = false
        await work()
      }
    } finally {
      running = undefined
    }
  }
  return () => {
    isWanted = true
    return (running ??= run())
  }
}
