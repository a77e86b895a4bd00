import { useEffect, useEffectEvent, useState } from 'react'
import { validateResponse } from '@/navigation/session'
import { isSuccess } from '@/network/answer'
import { errorText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { RequestArguments } from '@/store/actions'
import { useRun } from '@/store/run'

type Call = RequestArguments<'GET_API_RESPONSE_NEW'>[0]
type Loaded = Readonly<{
  call?: Call
  status: 'loading' | 'ready' | 'failed'
  answer?: ApiResponse
  /** Why it failed, in the user's language. */
  reason?: string
}>

/** The bank's answer to the newest request of a list. Without a first request, nothing is asked yet. */
export function useReportRecords(first: () => Call | undefined) {
  const { run } = useRun()
  const [{ call, status, answer, reason }, setLoaded] = useState<Loaded>(() => ({ call: first(), status: 'loading' }))

  const receive = (asked: Call) =>
    run('GET_API_RESPONSE_NEW', asked).then((given) => {
      if (!given) return
      if (!validateResponse(given, { isList: true })) {
        setLoaded({ call: asked, status: 'failed', reason: errorText(given) })
        return
      }
      // A refusal can mean that there is nothing to list. Whatever else it says is no row.
      setLoaded({ call: asked, status: 'ready', answer: isSuccess(given) ? given : undefined })
    })
  function ask(next: Call) {
    setLoaded({ call: next, status: 'loading' })
    void receive(next)
  }
  const begin = useEffectEvent(() => call && void receive(call))
  useEffect(() => begin(), [])

  return {
    status,
    answer,
    reason,
    /** Whether the list was ever asked for. */
    isAsked: call !== undefined,
    ask,
    retry: () => call && ask(call),
  }
}
