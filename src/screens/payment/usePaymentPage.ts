import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { ulid } from '@/core/values/ulid'
import { fillPage } from '@/banking/payment/fillPage'
import { checkOnLoadAPICall } from '@/banking/payment/onLoadCall'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import type { ApiResponse } from '@/network/types'
import { randomBytes } from '@/platform/storage/random'
import { usePage } from '@/widgets'
import { payerOf } from './params'
import type { PaymentParams } from './params'

/** A payment's page with all that is known before anybody types, and the data that its paths are read in. */
export function usePaymentPage(layout: unknown, params: PaymentParams, geoLocation: string) {
  const configured = usePage(layout)
  const [requestTransactionId] = useState(() => ulid(Date.now(), randomBytes()))
  const [loadResponse, setLoadResponse] = useState<ApiResponse>()

  const page = useMemo(
    () => fillPage(toPaymentPage(configured), { ...params, geoLocation, requestTransactionId, loadResponse }),
    [configured, params, geoLocation, requestTransactionId, loadResponse],
  )
  const savedData: SavedData = {
    geoLocation,
    loadResponse,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    ...params.responseBindFromObject,
    ...(params.request?.data as SavedData | undefined),
  }

  const load = useEffectEvent(() =>
    checkOnLoadAPICall(page.onLoadAPICall, { savedData, userIdentifier: payerOf(params) }),
  )
  useEffect(() => {
    let isOpen = true
    void load().then((answer) => isOpen && setLoadResponse(answer))
    return () => {
      isOpen = false
    }
  }, [])
  return { page, savedData }
}
