import { useEffect, useEffectEvent, useState } from 'react'
import { isPending, isRefusal, isSuccess } from '@/network/answer'
import { errorText, isFromBank, refusalText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { validateResponse } from '../session'

type Result = Readonly<{
  attempt: number
  status: 'ready' | 'failed'
  answer?: ApiResponse
  reason?: string
}>

/** Whether the bank itself has refused, or hasn't decided yet. Asking again would give the same. */
const isFinal = (answer: ApiResponse) => isFromBank(answer) && (isRefusal(answer) || isPending(answer))

/**
 * Sends a request once, when a part of a page opens. Without a request, the part is ready at once. With
 * `acceptsRefusals`, a refusal is an answer, too, and comes with its reason if there is a text for it.
 */
export function useAsked(ask: (() => Promise<ApiResponse | undefined>) | undefined, acceptsRefusals = false) {
  const [attempt, setAttempt] = useState(0)
  const [result, setResult] = useState<Result>()
  const isAsked = ask !== undefined
  const askNow = useEffectEvent(() => ask?.())
  const judged = useEffectEvent((answer: ApiResponse | undefined) => {
    if (!answer) return { status: 'failed' } as const
    if (validateResponse(answer, { isList: true })) return { status: 'ready', answer } as const
    if (acceptsRefusals && isFinal(answer)) return { status: 'ready', answer, reason: refusalText(answer) } as const
    return { status: 'failed', reason: isSuccess(answer) ? undefined : errorText(answer) } as const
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
