import { useEffect, useMemo, useRef, useState } from 'react'
import { callAPI, isChange } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { requestAction } from './actions'
import type { RequestArguments } from './actions'
import { askFor } from './asker'
import type { Asker } from './asker'
import type { RequestType } from './requests'
import { store } from './container'

type Answered = Promise<ApiResponse>

/** Asks the bank and always answers. For start-up and session; screens use `useRun`. */
export const run = <T extends RequestType>(type: T, ...args: RequestArguments<T>) =>
  store.dispatch(requestAction(type, ...args)) as unknown as Answered

type AnsweredOrNot = Promise<ApiResponse | undefined>

/**
 * Asks the bank for a screen, which calls this once. The answer is undefined if the screen has asked anew or closed
 * since, or if it asks for a change while the last one is still under way. A closed screen asks nothing.
 */
export function useRun() {
  const [asker] = useState<Asker>(() => new Map())
  const isClosed = useRef(false)
  useEffect(() => {
    isClosed.current = false
    return () => {
      isClosed.current = true
      asker.clear()
    }
  }, [asker])
  return useMemo(() => {
    const unlessClosed = async (ask: () => AnsweredOrNot) => (isClosed.current ? undefined : ask())
    return {
      run: <T extends RequestType>(type: T, ...args: RequestArguments<T>) =>
        unlessClosed(() => store.dispatch({ ...requestAction(type, ...args), asker }) as unknown as AnsweredOrNot),
      /** For a path that the bank configured. */
      callAPI: (options: ApiCallOptions) => {
        const changes = isChange(options)
        // A change doesn't wait for a question at the same path.
        const name = `${changes ? 'change' : 'read'} ${options.url}`
        return unlessClosed(() => askFor(asker, name, changes, () => callAPI(options)))
      },
      /** For whoever has waited for something else than an answer. */
      isOpen: () => !isClosed.current,
    }
  }, [asker])
}
