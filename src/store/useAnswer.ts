import { useCallback, useEffect, useState } from 'react'
import { errorText, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { RequestArguments } from './actions'
import { takeEarly } from './early'
import type { ReadType } from './requests'
import { useRun } from './run'

/** What a screen shows while it asks the bank, and what it got. A failed answer never looks like an empty one. */
export function useAnswer<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const { run } = useRun()
  const [attempt, setAttempt] = useState(0)
  const asked = JSON.stringify([args, attempt])
  const [given, setGiven] = useState<{ asked: string; answer: ApiResponse }>()

  useEffect(() => {
    const [again] = JSON.parse(asked) as [RequestArguments<T>]
    let isNewest = true
    void (takeEarly(type, again) ?? run(type, ...again)).then(
      (answer) => answer && isNewest && setGiven({ asked, answer }),
    )
    return () => {
      isNewest = false
    }
  }, [run, type, asked])
  const reload = useCallback(() => setAttempt((count) => count + 1), [])

  const answer = given?.asked === asked ? given.answer : undefined
  const status = !answer ? 'loading' : judge(answer, { isList: true }).accepted ? 'ready' : 'failed'
  /** Why it failed, in the user's language. */
  const reason = answer && status === 'failed' ? errorText(answer) : undefined
  return { status, answer, reason, reload } as const
}
