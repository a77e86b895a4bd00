import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { placeValue } from '@/forms/page/placeValue'
import type { SavedData } from '@/forms/page/types'
import { isRefused, judge } from '@/network/judge'
import { AppCache } from '@/store/preferences'
import type { PaymentFlags } from '../getFlowConfiguration'
import { query } from '../steps/step'
import { hasForeignCurrency } from './isForeignCurrency'
import { foreignCode, invalidCode } from './qrAction'
import type { QrAction } from './qrAction'

/** What the page asks the bank about a code. A value that is no path in `savedData` is sent as it stands. */
function decodeRequest({ request = [] }: PaymentFlags['decodeQRCode'], savedData: SavedData) {
  const user: SavedData = { userIdentifier: AppCache.get('LOGINUSERNAME') }
  const place = (data: SavedData, { key = '', value }: (typeof request)[number]) => {
    const found = getValueUsingKey(asText(value ?? ''), savedData)
    return placeValue(data, key, isEmpty(found) ? value : found)
  }
  return { data: request.filter(({ key }) => key !== undefined).reduce(place, user) }
}

/** Has the bank read a code. Only its own no means that the code is invalid: a lost answer says nothing of it. */
export async function callDecodeQRAPI(decoding: PaymentFlags['decodeQRCode'], savedData: SavedData): Promise<QrAction> {
  const { url, method } = decoding
  const answer = await query({ url, method, request: decodeRequest(decoding, savedData) })
  const verdict = judge(answer)
  const qrContent = getValueUsingKey('data.qrCodeJson', answer)
  if (verdict.accepted && isRecord(qrContent))
    return hasForeignCurrency(qrContent) ? foreignCode() : { to: 'form', content: answer }
  return verdict.accepted || isRefused(answer) ? invalidCode() : { to: 'refused', verdict }
}
