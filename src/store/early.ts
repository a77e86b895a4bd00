import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { RequestArguments } from './actions'
import type { ReadType } from './requests'
import { run } from './run'

/** Answers that the next screen will ask for, by the question. */
const early = new Map<string, Promise<ApiResponse>>()

const nameOf = (type: ReadType, args: readonly unknown[]) => JSON.stringify([type, args])

/**
 * Asks for what the next screen needs while the user is still busy before it. Only for what is the same for everybody.
 * If it fails, the screen asks itself.
 */
export function askEarly<T extends ReadType>(type: T, ...args: RequestArguments<T>) {
  const name = nameOf(type, args)
  const answer = run(type, ...args)
  early.set(name, answer)
  void answer.then((given) => judge(given, { isList: true }).accepted || early.delete(name))
}

/** Each answer is taken once. */
export function takeEarly<T extends ReadType>(type: T, args: RequestArguments<T>) {
  const name = nameOf(type, args)
  const answer = early.get(name)
  early.delete(name)
  return answer
}

export const forgetEarly = () => early.clear()
