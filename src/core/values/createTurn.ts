/** Runs one task at a time. While it runs, further tasks are ignored. */
export function createTurn() {
  let isBusy = false
  return {
    isBusy: () => isBusy,
    async alone(task: () => Promise<void>) {
      if (isBusy) return
      isBusy = true
      try {
        await task()
      } finally {
        isBusy = false
      }
    },
  }
}
