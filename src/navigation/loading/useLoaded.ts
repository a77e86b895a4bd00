import { useEffect } from 'react'
import type { RequestArguments } from '@/store/actions'
import type { ReadType } from '@/store/requests'
import { useAnswer } from '@/store/useAnswer'
import { validateResponse } from '../session'

/**
 * Loads the data for one part of a page. The part itself shows that it is loading or has failed. Only the end of the
 * login and a missing network are shown for the whole app.
 */
export function useLoaded<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const loaded = useAnswer(type, ...args)
  const { answer } = loaded
  useEffect(() => {
    if (answer) validateResponse(answer, { isList: true })
  }, [answer])
  return loaded
}
