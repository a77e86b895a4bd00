import { useEffect, useState } from 'react'
import type { OnLoadAPICallConfig } from '@/banking/payment/toPaymentPage'
import { callDynamicAPIwithRequestAndHeaders } from '@/forms/request/requestMapper'
import type { SavedData } from '@/forms/page/types'
import { validateResponse } from '@/navigation/session'
import { isSuccess } from '@/network/answer'
import { callAPI } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'

type Given = Readonly<{ status: 'ready' | 'failed'; answer?: ApiResponse }>

/** What the page asks the bank for when it opens. Only an accepted answer is given. */
export function useOnLoadCall(
  { enabled, config }: OnLoadAPICallConfig = {},
  params: SavedData,
  userIdentifier: string,
) {
  const [attempt, setAttempt] = useState(0)
  const [given, setGiven] = useState<Given & { attempt: number }>()
  const isAsked = enabled === true && config?.url !== undefined

  useEffect(() => {
    if (!isAsked) return
    let isGone = false
    const { url, method = 'POST', request, header } = config
    const asked = callDynamicAPIwithRequestAndHeaders(
      {
        classAlias: { state: { userIdentifier } },
        url,
        method,
        requestList: request,
        headerList: header,
        currentRequest: params,
      },
      (call) => callAPI({ ...call, changes: false }),
    )
    void asked.then((answer) => {
      if (isGone) return
      // To a list, "nothing found" is an answer. Of a payment that the list has named, it is none.
      const isAccepted = validateResponse(answer, { isList: true }) && isSuccess(answer ?? {})
      setGiven({ attempt, ...(isAccepted ? { status: 'ready', answer } : { status: 'failed' }) })
    })
    return () => {
      isGone = true
    }
  }, [attempt, isAsked, config, params, userIdentifier])

  const { status = 'loading', answer } = (given?.attempt === attempt && given) || {}
  return { status: isAsked ? status : 'ready', answer, retry: () => setAttempt(attempt + 1) } as const
}
