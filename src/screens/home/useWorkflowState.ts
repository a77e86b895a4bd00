import { useEffect } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { ApiEndpoints } from '@/network/endpoints'
import { forCustomer } from '@/platform/app/build'
import { useAccount } from '@/store/account'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'

const lastRequest = { data: { filters: { entityExternalId: 'UPDATEPROFILE' }, limit: '1' } }

/** Loads the state of a customer's request for full KYC, each time that the account has loaded. */
export function useWorkflowState() {
  const { callAPI } = useRun()
  const { account, isFullKyc } = useAccount()
  const isWanted = forCustomer(true, false) && account !== undefined && !isFullKyc
  useEffect(() => {
    if (!isWanted) return
    const url = ApiEndpoints.getMyWorkflowRequest
    void callAPI({ url, method: 'POST', request: lastRequest, replaceLoggedInUser: true, changes: false }).then(
      (answer) => {
        const state = readText(getValueUsingKey('data.PendingRequestList[0].CurrentStateExternalId', answer))
        if (state) AppCache.set({ CurrentStateExternalId: state })
      },
    )
  }, [callAPI, isWanted, account])
}
