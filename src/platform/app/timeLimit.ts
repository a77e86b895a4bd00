/** Aborts the work's signal after `limit` milliseconds. */
export async function withTimeLimit<T>(limit: number, work: (signal: AbortSignal) => Promise<T>) {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), limit)
  try {
    return await work(controller.signal)
  } finally {
    clearTimeout(timer)
  }
}

/** For work that can't be aborted. Gives `undefined` if it takes longer than `limit` milliseconds. */
export async function within<T>(limit: number, work: Promise<T>): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const end = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), limit)
  })
  return Promise.race([work, end]).finally(() => clearTimeout(timer))
}
