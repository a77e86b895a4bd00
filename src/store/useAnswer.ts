import { useCallback, useEffect, useState } from 'react'
import { errorText, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { RequestArguments } from './actions'
import { takePrefetched } from './prefetch'
import type { ReadType } from './requests'
import { useRun } from './run'

/** Loads an answer for a screen, with its status. A failed answer never looks like an empty one. */
export function useAnswer<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const { run } = useRun()
  const [attempt, setAttempt] = useState(0)
  const request = JSON.stringify([args, attempt])
  const [result, setResult] = useState<{ request: string; answer: ApiResponse }>()

  useEffect(() => {
    const [requestArguments] = JSON.parse(request) as [RequestArguments<T>]
    let isNewest = true
    void (takePrefetched(type, requestArguments) ?? run(type, ...requestArguments)).then(
      (answer) => answer && isNewest && setResult({ request, answer }),
    )
    return () => {
      isNewest = false
    }
  }, [run, type, request])
  const reload = useCallback(() => setAttempt((count) => count + 1), [])

  const answer = result?.request === request ? result.answer : undefined
  const status = !answer ? 'loading' : judge(answer, { isList: true }).accepted ? 'ready' : 'failed'
  /** The reason of the failure, in the user's language. */
  const reason = answer && status === 'failed' ? errorText(answer) : undefined
  return { status, answer, reason, reload } as const
}
