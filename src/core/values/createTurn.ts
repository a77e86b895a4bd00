/** One work at a time: what comes while another one runs is not done. */
export function createTurn() {
  let isBusy = false
  return {
    isBusy: () => isBusy,
    async alone(work: () => Promise<void>) {
      if (isBusy) return
      isBusy = true
      try {
        await work()
      } finally {
        isBusy = false
      }
    },
  }
}
