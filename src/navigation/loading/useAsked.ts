import { useEffect, useEffectEvent, useState } from 'react'
import { isSuccess } from '@/network/answer'
import { errorText, isRefused } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { validateResponse } from '../session'

type Result = Readonly<{
  attempt: number
  status: 'ready' | 'failed'
  answer?: ApiResponse
  /** Why the answer has no data. An empty list has a reason, too. */
  reason?: string
}>

/**
 * Sends a request once, when a part of a page opens. Without a request, the part is ready at once. With
 * `acceptsRefusals`, a refusal is an answer, too, and comes with its reason.
 */
export function useAsked(ask: (() => Promise<ApiResponse | undefined>) | undefined, acceptsRefusals = false) {
  const [attempt, setAttempt] = useState(0)
  const [result, setResult] = useState<Result>()
  const isAsked = ask !== undefined
  const askNow = useEffectEvent(() => ask?.())
  const judged = useEffectEvent((answer: ApiResponse | undefined) => {
    if (!answer) return { status: 'failed' } as const
    const reason = isSuccess(answer) ? undefined : errorText(answer)
    return validateResponse(answer, { isList: true }) || (acceptsRefusals && isRefused(answer))
      ? ({ status: 'ready', answer, reason } as const)
      : ({ status: 'failed', reason } as const)
  })

  useEffect(() => {
    let isClosed = false
    void askNow()?.then((answer) => {
      if (!isClosed) setResult({ attempt, ...judged(answer) })
    })
    return () => {
      isClosed = true
    }
  }, [attempt, isAsked])

  const { status = 'loading', answer, reason } = (result?.attempt === attempt && result) || {}
  return { status: isAsked ? status : 'ready', answer, reason, retry: () => setAttempt(attempt + 1) } as const
}
