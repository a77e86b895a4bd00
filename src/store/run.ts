import { useEffect, useMemo, useRef, useState } from 'react'
import { callAPI, isChange } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { requestAction } from './actions'
import type { RequestArguments } from './actions'
import { sendNewest } from './pendingRequests'
import type { PendingRequests } from './pendingRequests'
import type { RequestType } from './requests'
import { store } from './container'

type Answered = Promise<ApiResponse>

/** Sends a request, and always gets an answer. For the start and the session. Screens use `useRun`. */
export const run = <T extends RequestType>(type: T, ...args: RequestArguments<T>) =>
  store.dispatch(requestAction(type, ...args)) as unknown as Answered

type AnsweredOrNot = Promise<ApiResponse | undefined>

/**
 * Sends the requests of a screen, which calls this once. The answer is `undefined` if the screen has sent the same
 * request again or has closed since, or if it sends a change while the last one is pending. A closed screen sends
 * nothing.
 */
export function useRun() {
  const [pending] = useState<PendingRequests>(() => new Map())
  const isClosed = useRef(false)
  useEffect(() => {
    isClosed.current = false
    return () => {
      isClosed.current = true
      pending.clear()
    }
  }, [pending])
  return useMemo(() => {
    const unlessClosed = async (ask: () => AnsweredOrNot) => (isClosed.current ? undefined : ask())
    return {
      run: <T extends RequestType>(type: T, ...args: RequestArguments<T>) =>
        unlessClosed(() => store.dispatch({ ...requestAction(type, ...args), pending }) as unknown as AnsweredOrNot),
      /** For a path that the bank configured. */
      callAPI: (options: ApiCallOptions) => {
        const changes = isChange(options)
        // A pending read of the same path doesn't block a change.
        const name = `${changes ? 'change' : 'read'} ${options.url}`
        return unlessClosed(() => sendNewest(pending, name, changes, () => callAPI(options)))
      },
      /** For code that has waited for something else than an answer. */
      isOpen: () => !isClosed.current,
    }
  }, [pending])
}
