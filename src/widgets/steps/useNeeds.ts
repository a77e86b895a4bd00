import { useEffect, useEffectEvent, useState } from 'react'
import type { PageConfiguration } from '@/forms/page/types'
import { isSuccess } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import type { StepRow } from './stepRow'

/**
 * Loads what a step needs before it can be sent: once, when the step opens, and again on submit if that has failed.
 * Returns a function that gives the answer for the visible step.
 */
export function useNeeds({ needs }: StepRow, steps: readonly PageConfiguration[], position: number) {
  const [answers] = useState(() => new Map<number, Promise<ApiResponse>>())
  const load = () => {
    const page = steps[position]
    const loaded = answers.get(position)
    const request = page && needs?.(page, position)
    if (loaded || !request) return loaded
    const answer = request()
    answers.set(position, answer)
    void answer.then((result) => isSuccess(result) || answers.delete(position))
    return answer
  }
  const loadEarly = useEffectEvent(() => void load())
  useEffect(() => loadEarly(), [position])
  return load
}
