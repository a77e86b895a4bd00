import { useEffect, useEffectEvent, useState } from 'react'
import { errorText, isRefused } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { validateResponse } from '../session'

type Given = Readonly<{ attempt: number; status: 'ready' | 'failed'; answer?: ApiResponse; reason?: string }>

/**
 * What a part of a page asks the bank for when it opens, once, with what is known then. Without a question it is ready.
 * One that says itself what follows on a refusal takes that, too.
 */
export function useAsked(ask: (() => Promise<ApiResponse | undefined>) | undefined, acceptsRefusals = false) {
  const [attempt, setAttempt] = useState(0)
  const [given, setGiven] = useState<Given>()
  const isAsked = ask !== undefined
  const askNow = useEffectEvent(() => ask?.())
  const judged = useEffectEvent((answer: ApiResponse | undefined) => {
    if (!answer) return { status: 'failed' } as const
    return validateResponse(answer, { isList: true }) || (acceptsRefusals && isRefused(answer))
      ? ({ status: 'ready', answer } as const)
      : ({ status: 'failed', reason: errorText(answer) } as const)
  })

  useEffect(() => {
    let isGone = false
    void askNow()?.then((answer) => {
      if (!isGone) setGiven({ attempt, ...judged(answer) })
    })
    return () => {
      isGone = true
    }
  }, [attempt, isAsked])

  const { status = 'loading', answer, reason } = (given?.attempt === attempt && given) || {}
  return { status: isAsked ? status : 'ready', answer, reason, retry: () => setAttempt(attempt + 1) } as const
}
