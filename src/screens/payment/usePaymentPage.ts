import { useCallback, useMemo, useState } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { ulid } from '@/core/values/ulid'
import { fillPage } from '@/banking/payment/fillPage'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { useOnLoadCall } from '@/navigation/loading/useOnLoadCall'
import { randomBytes } from '@/platform/storage/random'
import { usePage } from '@/widgets'
import { payerOf } from './params'
import type { PaymentParams } from './params'

const newId = () => ulid(Date.now(), randomBytes())

/** A payment's page with all that is known before anybody types, and the data that its paths are read in. */
export function usePaymentPage(layout: unknown, params: PaymentParams, geoLocation: string) {
  const configured = usePage(layout)
  const empty = useMemo(() => toPaymentPage(configured), [configured])
  const [requestTransactionId, setId] = useState(newId)
  const renewId = useCallback(() => setId(newId()), [])

  const given: SavedData = {
    geoLocation,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    ...params.responseBindFromObject,
    ...(params.request?.data as SavedData | undefined),
  }
  const load = useOnLoadCall(empty.onLoadAPICall, given, { state: { userIdentifier: payerOf(params) } })
  const { answer: loadResponse } = load

  const page = useMemo(
    () => fillPage(empty, { ...params, geoLocation, requestTransactionId, loadResponse }),
    [empty, params, geoLocation, requestTransactionId, loadResponse],
  )
  return {
    page,
    savedData: { loadResponse, ...given } satisfies SavedData,
    load,
    /** The next payment on this screen is another one to the bank. */
    renewId,
  }
}
