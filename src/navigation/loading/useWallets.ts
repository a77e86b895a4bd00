import { useCallback } from 'react'
import { useSelector } from 'react-redux'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import type { RootState } from '@/store/state'
import { validateResponse } from '../session'

/** Where else than usual the bank has the balances. */
type Source = { method?: string; URL?: string }

/** The user's own balances: the bank's last accepted answer. Nobody asks for them until `load` is called. */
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
