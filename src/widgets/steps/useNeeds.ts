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
    const known = answers.get(position)
    const ask = page && needs?.(page, position)
    if (known || !ask) return known
    const asked = ask()
    answers.set(position, asked)
    void asked.then((answer) => isSuccess(answer) || answers.delete(position))
    return asked
  }
  const loadEarly = useEffectEvent(() => void load())
  useEffect(() => loadEarly(), [position])
  return load
}
