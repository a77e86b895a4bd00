import { useEffect, useMemo, useState } from 'react'
import type { ApiResponse } from '../network/types'
import { requestAction } from './actions'
import type { Asker, RequestArguments } from './actions'
import type { RequestType } from './requests'
import { store } from './store'

type Answered = Promise<ApiResponse>

/** Asks the bank and always answers. For start-up and session; screens use `useRun`. */
export const run = <T extends RequestType>(type: T, ...args: RequestArguments<T>) =>
  store.dispatch(requestAction(type, ...args)) as unknown as Answered

/**
 * Asks the bank for a screen. The answer is undefined if the screen has asked anew or closed since, or if it asks for
 * a change while the last one is still under way.
 */
export function useRun() {
  const [asker] = useState<Asker>(() => new Map())
  useEffect(() => () => asker.clear(), [asker])
  return useMemo(
    () => ({
      run: <T extends RequestType>(type: T, ...args: RequestArguments<T>) =>
        store.dispatch({ ...requestAction(type, ...args), asker }) as unknown as Promise<ApiResponse | undefined>,
    }),
    [asker],
  )
}
