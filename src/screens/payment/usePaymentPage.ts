import { useCallback, useMemo, useState } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { fillFromQr } from '@/banking/payment/qr/fillFromQr'
import type { FindFieldMode, QrValues } from '@/banking/payment/qr/fillFromQr'
import { fillPage } from '@/banking/payment/fillPage'
import { createIdempotencyKey } from '@/banking/payment/idempotencyKey'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { screenPathContext } from '@/forms/request/screenPathContext'
import { useOnLoadCall } from '@/navigation/loading/useOnLoadCall'
import { createValue, useValue } from '@/navigation/value'
import { usePage } from '@/widgets/form/useForm'
import { payerOf } from './params'
import type { PaymentParams } from './params'

/** What was scanned, and what it says about the page's fields. */
export type ScannedCode = Readonly<{ text: string; read?: QrValues }>

/** A payment's page with all that is known before anybody types, and the data that its paths are read in. */
export function usePaymentPage(layout: unknown, params: PaymentParams, geoLocation: string, layField: FindFieldMode) {
  const configured = usePage(layout)
  const empty = useMemo(() => toPaymentPage(configured), [configured])
  const [requestTransactionId, setId] = useState(createIdempotencyKey)
  const renewId = useCallback(() => setId(createIdempotencyKey()), [])

  // It changes together with the view that shows, so that the form comes up filled.
  const [scanned] = useState(() => createValue<ScannedCode | undefined>({ text: params.qrCodeStringFromMMQR ?? '' }))
  const code = useValue(scanned)

  const given: SavedData = {
    geoLocation,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    ...params.responseBindFromObject,
    ...(params.request?.data as SavedData | undefined),
    ...(code?.text && { qrCodeString: code.text }),
    requestTransactionId,
  }
  const names = screenPathContext(params, geoLocation, { userIdentifier: payerOf(params), requestTransactionId })
  const load = useOnLoadCall(empty.onLoadAPICall, given, names)
  const { answer: loadResponse } = load

  const filled = useMemo(() => {
    const responseBindFromObject = { ...params.responseBindFromObject, ...(empty.onLoadAPICall && { loadResponse }) }
    return fillPage(empty, { ...params, responseBindFromObject, geoLocation, requestTransactionId, loadResponse })
  }, [empty, params, geoLocation, requestTransactionId, loadResponse])
  const read = code?.read
  const page = useMemo(() => (read ? fillFromQr(filled, read, layField) : filled), [filled, read, layField])
  return {
    page,
    // What the page before was answered counts only where this one doesn't ask: it may be about another bill.
    savedData: { ...given, ...(empty.onLoadAPICall && { loadResponse }) } satisfies SavedData,
    names,
    load,
    /** Lays a scanned code over the page, or takes it away. */
    setCode: scanned.set,
    requestTransactionId,
    /** The next payment on this screen is another one to the bank. */
    renewId,
  }
}
