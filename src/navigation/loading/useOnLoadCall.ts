import { useEffect, useEffectEvent, useState } from 'react'
import { checkOnLoadAPICall } from '@/banking/payment/onLoadCall'
import type { OnLoadAPICall } from '@/banking/payment/onLoadCall'
import type { SavedData } from '@/forms/page/types'
import type { RequestMappingContext } from '@/forms/request/requestMapper'
import { errorText, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { validateResponse } from '../session'

type Given = Readonly<{ attempt: number; status: 'ready' | 'failed'; answer?: ApiResponse; reason?: string }>

/**
 * What a page asks the bank for when it opens, once, with what is known then. A page without a call is ready. One that
 * says itself what follows on a refusal takes that, too.
 */
export function useOnLoadCall(
  call: OnLoadAPICall | undefined,
  savedData: SavedData,
  classAlias: RequestMappingContext['classAlias'],
  takesRefusals = false,
) {
  const [attempt, setAttempt] = useState(0)
  const [given, setGiven] = useState<Given>()
  const isAsked = call !== undefined
  const ask = useEffectEvent(() => call && checkOnLoadAPICall(call, { savedData, classAlias }))
  const judged = useEffectEvent((answer: ApiResponse) => {
    const isRefusal = takesRefusals && answer.statusCode === 200 && !judge(answer).endsLogin
    return validateResponse(answer, { isList: true }) || isRefusal
      ? ({ status: 'ready', answer } as const)
      : ({ status: 'failed', reason: errorText(answer) } as const)
  })

  useEffect(() => {
    let isGone = false
    void ask()?.then((answer) => {
      if (!isGone) setGiven({ attempt, ...judged(answer) })
    })
    return () => {
      isGone = true
    }
  }, [attempt, isAsked])

  const { status = 'loading', answer, reason } = (given?.attempt === attempt && given) || {}
  return { status: isAsked ? status : 'ready', answer, reason, retry: () => setAttempt(attempt + 1) } as const
}
