type Loaded = Readonly<{
  status: 'loading' | 'ready' | 'failed'
  reason?: string
  reload: () => void
}>

/** Combines the answers that a page needs into one. `reload` repeats only the failed requests. */
export function asOne(...all: readonly [Loaded, ...Loaded[]]): Loaded {
  const failed = all.filter(({ status }) => status === 'failed')
  const { status, reason } = failed[0] ?? all.find((one) => one.status === 'loading') ?? all[0]
  return { status, reason, reload: () => failed.forEach(({ reload }) => reload()) }
}
