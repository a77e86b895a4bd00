import type { ApiResponse } from '@/network/types'

type Loaded = Readonly<{
  status: 'loading' | 'ready' | 'failed'
  answer: ApiResponse | undefined
  reload: () => void
}>

/** The answers that a page stands on, as one. Only what has failed is asked for again. */
export function asOne(...all: readonly [Loaded, ...Loaded[]]): Loaded {
  const failed = all.filter(({ status }) => status === 'failed')
  const { status, answer } = failed[0] ?? all.find((one) => one.status === 'loading') ?? all[0]
  return { status, answer, reload: () => failed.forEach(({ reload }) => reload()) }
}
