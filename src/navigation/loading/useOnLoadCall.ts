import { useEffect, useEffectEvent, useState } from 'react'
import { checkOnLoadAPICall } from '@/banking/payment/onLoadCall'
import type { OnLoadAPICall } from '@/banking/payment/onLoadCall'
import type { SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import { validateResponse } from '../session'

type Given = Readonly<{ attempt: number; status: 'ready' | 'failed'; answer?: ApiResponse }>

/** What a page asks the bank for when it opens, once, with what is known then. A page without a call is ready. */
export function useOnLoadCall(call: OnLoadAPICall | undefined, savedData: SavedData, userIdentifier: string) {
  const [attempt, setAttempt] = useState(0)
  const [given, setGiven] = useState<Given>()
  const isAsked = call !== undefined
  const ask = useEffectEvent(() => call && checkOnLoadAPICall(call, { savedData, userIdentifier }))

  useEffect(() => {
    let isGone = false
    void ask()?.then((answer) => {
      if (isGone) return
      setGiven(
        validateResponse(answer, { isList: true })
          ? { attempt, status: 'ready', answer }
          : { attempt, status: 'failed' },
      )
    })
    return () => {
      isGone = true
    }
  }, [attempt, isAsked])

  const { status = 'loading', answer } = (given?.attempt === attempt && given) || {}
  return { status: isAsked ? status : 'ready', answer, retry: () => setAttempt(attempt + 1) } as const
}
