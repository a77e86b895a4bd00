import { useEffect, useEffectEvent, useState } from 'react'
import type { PageConfiguration } from '@/forms/page/types'
import { isSuccess } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import type { StepRow } from './stepRow'

/**
 * What each step needs of the bank before it can be sent. It is asked for once, as the step opens; if that fails, the
 * submit asks again. Gives the answer for the step that shows.
 */
export function useNeeds({ needs }: StepRow, steps: readonly PageConfiguration[], place: number) {
  const [answers] = useState(() => new Map<number, Promise<ApiResponse>>())
  const need = () => {
    const page = steps[place]
    const known = answers.get(place)
    const ask = page && needs?.(page, place)
    if (known || !ask) return known
    const asked = ask()
    answers.set(place, asked)
    void asked.then((answer) => isSuccess(answer) || answers.delete(place))
    return asked
  }
  const begin = useEffectEvent(() => void need())
  useEffect(() => begin(), [place])
  return need
}
