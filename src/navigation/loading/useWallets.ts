import { useCallback } from 'react'
import { useSelector } from 'react-redux'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import type { RootState } from '@/store/state'
import { validateResponse } from '../session'

/** The request for the balances, if the bank has configured another one than usual. */
type Source = { method?: string; URL?: string }

/** The user's balances, from the bank's last accepted answer. Only `load` sends a request. */
export function useWallets() {
  const { run } = useRun()
  const { walletsData, isFetchingWallets, walletsError } = useSelector((state: RootState) => state.walletsReducer)
  const load = useCallback(
    async ({ method, URL }: Source = {}) => {
      const payload = { userIdentifier: AppCache.get('LOGINUSERNAME') }
      const answer = await run('GET_WALLETS', payload, { methodType: method, methodName: URL })
      if (answer) validateResponse(answer, { isList: true })
    },
    [run],
  )
  return { answer: walletsData, isLoading: isFetchingWallets, hasFailed: walletsError, load }
}
