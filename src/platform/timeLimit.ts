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
