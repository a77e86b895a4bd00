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

/** The bank's answer to the newest request of a list. If `first` returns none, the list waits for `query`. */
export function useReportRecords(first: () => Call | undefined) {
  const { run } = useRun()
  const [{ call, status, answer, reason }, setLoaded] = useState<Loaded>(() => ({ call: first(), status: 'loading' }))

  const receive = (next: Call) =>
    run('GET_API_RESPONSE_NEW', next).then((received) => {
      if (!received) return
      if (!validateResponse(received, { isList: true })) {
        setLoaded({ call: next, status: 'failed', reason: errorText(received) })
        return
      }
      // An accepted refusal means that the list is empty, so its data isn't read.
      setLoaded({ call: next, status: 'ready', answer: isSuccess(received) ? received : undefined })
    })
  function query(next: Call) {
    setLoaded({ call: next, status: 'loading' })
    void receive(next)
  }
  const begin = useEffectEvent(() => call && void receive(call))
  useEffect(() => begin(), [])

  return {
    status,
    answer,
    reason,
    /** Whether the list was ever requested. */
    isRequested: call !== undefined,
    query,
    retry: () => call && query(call),
  }
}
