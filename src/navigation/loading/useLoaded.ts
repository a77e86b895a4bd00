import { useEffect } from 'react'
import type { RequestArguments } from '@/store/actions'
import type { ReadType } from '@/store/requests'
import { useAnswer } from '@/store/useAnswer'
import { validateResponse } from '../session'

/**
 * What one part of a page asks the bank for. The part itself says that it is waiting or could not be loaded; only the
 * end of the login and a lost network concern the whole app.
 */
export function useLoaded<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const loaded = useAnswer(type, ...args)
  const { answer } = loaded
  useEffect(() => {
    if (answer) validateResponse(answer, { isList: true })
  }, [answer])
  return loaded
}
