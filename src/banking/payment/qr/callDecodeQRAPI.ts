import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { placeValue } from '@/forms/page/placeValue'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { isRefused, judge } from '@/network/judge'
import type { Verdict } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import type { PaymentFlags } from '../getFlowConfiguration'
import { query } from '../steps/step'
import { hasForeignCurrency } from './isForeignCurrency'
import { foreignCurrencyCode, invalidMerchantCode, invalidQrCode } from './qrAction'
import type { QrAction } from './qrAction'

/** Builds the request to decode a QR code. A value that isn't a path in `savedData` is sent as it is. */
function decodeRequest({ request = [] }: PaymentFlags['decodeQRCode'], savedData: SavedData) {
  const user: SavedData = { userIdentifier: AppCache.get('LOGINUSERNAME') }
  const place = (data: SavedData, { key = '', value }: (typeof request)[number]) => {
    const found = getValueUsingKey(asText(value ?? ''), savedData)
    return placeValue(data, key, isEmpty(found) ? value : found)
  }
  return { data: request.filter(({ key }) => key !== undefined).reduce(place, user) }
}

/**
 * Whether the bank's refusal tells the user why, such as a closed wallet. Positive codes are technical ("Invalid Request"),
 * and many others only have the general text.
 */
const hasReason = ({ errCode }: ApiResponse, { alert }: Verdict) =>
  Number(errCode) < 0 && alert?.message !== text('error.message.serverError2')

/**
 * Has the bank decode a QR code. If the bank refuses it without a reason, the QR code isn't valid. `isFromMMQR` is for those
 * that the scanner for shops has passed on.
 */
export async function callDecodeQRAPI(
  decoding: PaymentFlags['decodeQRCode'],
  savedData: SavedData,
  isFromMMQR = false,
): Promise<QrAction> {
  const { url, method } = decoding
  const answer = await query({ url, method, request: decodeRequest(decoding, savedData) })
  const verdict = judge(answer)
  const qrContent = getValueUsingKey('data.qrCodeJson', answer)
  if (verdict.accepted && isRecord(qrContent))
    return hasForeignCurrency(qrContent) ? foreignCurrencyCode() : { to: 'form', content: answer }
  const isInvalid = verdict.accepted || (isRefused(answer) && !hasReason(answer, verdict))
  if (!isInvalid) return { to: 'refused', verdict }
  return isFromMMQR ? invalidMerchantCode() : invalidQrCode()
}
