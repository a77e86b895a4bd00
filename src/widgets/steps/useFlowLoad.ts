import { useMemo } from 'react'
import { authorizationIn } from '@/banking/steps/fetchAppToken'
import { getValueUsingKey } from '@/core/values/paths'
import { useAsked } from '@/navigation/loading/useAsked'
import { useRun } from '@/store/run'
import type { StepRow } from './stepRow'
import { useAppLogin } from './useAppLogin'
import { useSteps } from './useSteps'

/**
 * Loads what a flow needs before its first step is visible. The page and the app's own login load at the same time, and
 * a retry repeats only the failed requests.
 */
export function useFlowLoad(row: StepRow, page_id: string | undefined) {
  const { requests, isSingle, needsAppToken, asks, fill } = row
  const { run } = useRun()
  const pageOrId = page_id || row.page
  const isPackaged = typeof pageOrId === 'object'
  const page = useAsked(isPackaged ? undefined : () => run(`GET_${requests}_CONFIGURATION`, pageOrId))
  const layout = isPackaged ? pageOrId : getValueUsingKey('data.layout_data', page.answer)
  const configured = useSteps(layout, isSingle)
  const login = useAppLogin(needsAppToken)
  const accessToken = authorizationIn(login.answer)
  const extraRequest = useAsked(page.status === 'ready' ? asks?.(configured) : undefined)
  const steps = useMemo(
    () => configured.map((step) => fill?.(step, extraRequest.answer) ?? step),
    [configured, fill, extraRequest.answer],
  )

  const needs = [
    { ...page, status: page.status === 'ready' && steps.length === 0 ? 'failed' : page.status },
    { ...login, status: login.status === 'ready' && needsAppToken && !accessToken ? 'failed' : login.status },
    extraRequest,
  ]
  const failed = needs.filter(({ status }) => status === 'failed')
  return {
    status: failed.length > 0 ? 'failed' : needs.every(({ status }) => status === 'ready') ? 'ready' : 'loading',
    steps,
    accessToken,
    layout,
    reason: failed[0]?.reason,
    retry: () => failed.forEach(({ retry }) => retry()),
  } as const
}
