import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { RequestArguments } from './actions'
import type { ReadType } from './requests'
import { run } from './run'

/** Answers, also pending ones, that the next screen needs, by their request. */
const prefetched = new Map<string, Promise<ApiResponse>>()

const keyOf = (type: ReadType, args: readonly unknown[]) => JSON.stringify([type, args])

/**
 * Loads what the next screen needs while the user is still busy on this one. Only for data that is the same for all
 * users. If it fails, the next screen sends its own request.
 */
export function prefetch<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const key = keyOf(type, args)
  const answer = run(type, ...args)
  prefetched.set(key, answer)
  void answer.then((result) => judge(result, { isList: true }).accepted || prefetched.delete(key))
}

/** Returns the answer to a prefetched request. Each answer is used once. */
export function takePrefetched<T extends ReadType>(type: T, args: RequestArguments<T>) {
  const key = keyOf(type, args)
  const answer = prefetched.get(key)
  prefetched.delete(key)
  return answer
}

export const clearPrefetched = () => prefetched.clear()
