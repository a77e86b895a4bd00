import { useCallback, useEffect, useState } from 'react'
import { judge } from '../network/judge'
import type { ApiResponse } from '../network/types'
import type { RequestArguments } from './actions'
import type { Requests, RequestType } from './requests'
import { useRun } from './run'

/** Requests that only read: a screen may repeat them as often as it likes. */
type ReadType = { [T in RequestType]: Requests[T] extends { changes: true } ? never : T }[RequestType]

/** What a screen shows while it asks the bank, and what it got. A failed answer never looks like an empty one. */
export function useAnswer<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const { run } = useRun()
  const [answer, setAnswer] = useState<ApiResponse>()
  const asked = JSON.stringify(args)

  const reload = useCallback(() => {
    setAnswer(undefined)
    void run(type, ...(JSON.parse(asked) as RequestArguments<T>)).then((given) => given && setAnswer(given))
  }, [run, type, asked])
  useEffect(reload, [reload])

  const status = !answer ? 'loading' : judge(answer, { isList: true }).accepted ? 'ready' : 'failed'
  return { status, answer, reload } as const
}
