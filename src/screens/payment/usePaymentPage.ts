import { useMemo, useState } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { fillFromQr } from '@/banking/payment/qr/fillFromQr'
import type { FindFieldMode, QrValues } from '@/banking/payment/qr/fillFromQr'
import { fillPage } from '@/banking/payment/fillPage'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { screenPathContext } from '@/forms/request/screenPathContext'
import { useOnLoadCall } from '@/navigation/loading/useOnLoadCall'
import { createValue, useValue } from '@/navigation/value'
import { usePage } from '@/widgets/form/useForm'
import { createPaymentKeys } from './createPaymentKeys'
import { payerOf } from './params'
import type { PaymentParams } from './params'

/** A scanned QR code, and its values for the page's fields. */
export type ScannedCode = Readonly<{ text: string; qrValues?: QrValues }>

/** A payment's page, filled with everything that is known before the user types, and the data for its paths. */
export function usePaymentPage(
  layout: unknown,
  params: PaymentParams,
  geoLocation: string,
  findFieldMode: FindFieldMode,
) {
  const configured = usePage(layout)
  const empty = useMemo(() => toPaymentPage(configured), [configured])
  const [keys] = useState(createPaymentKeys)
  const requestTransactionId = useValue(keys.next)

  // This value changes at the same time as the view, so that the form is filled when it opens.
  const [scanned] = useState(() => createValue<ScannedCode | undefined>({ text: params.qrCodeStringFromMMQR ?? '' }))
  const code = useValue(scanned)

  const initialData: SavedData = {
    geoLocation,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    ...params.responseBindFromObject,
    ...(params.request?.data as SavedData | undefined),
    ...(code?.text && { qrCodeString: code.text }),
    requestTransactionId,
  }
  // The bank's pages know some of the parameters by other names.
  const pathContext = screenPathContext(params, geoLocation, {
    userIdentifier: payerOf(params),
    requestTransactionId,
    formData: empty,
    requestObj: params.request,
    transactionDetails: params.details,
  })
  const load = useOnLoadCall(empty.onLoadAPICall, initialData, pathContext)
  const { answer: loadResponse } = load

  const filled = useMemo(() => {
    const responseBindFromObject = { ...params.responseBindFromObject, ...(empty.onLoadAPICall && { loadResponse }) }
    return fillPage(empty, { ...params, responseBindFromObject, geoLocation, requestTransactionId, loadResponse })
  }, [empty, params, geoLocation, requestTransactionId, loadResponse])
  const qrValues = code?.qrValues
  const page = useMemo(
    () => (qrValues ? fillFromQr(filled, qrValues, findFieldMode) : filled),
    [filled, qrValues, findFieldMode],
  )
  return {
    page,
    // If the page has its own request, the answer from the page before isn't used, since it may be about another bill.
    savedData: { ...initialData, ...(empty.onLoadAPICall && { loadResponse }) } satisfies SavedData,
    pathContext,
    load,
    /** Fills the page with the values of a scanned code, or removes them. */
    setCode: scanned.set,
    keys,
  }
}
