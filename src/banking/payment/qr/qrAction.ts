import { decodeQrCode, decrypt } from '@/core/secrets/qrPayload'
import { replacePlus } from '@/core/text/links'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { SavedData } from '@/forms/page/types'
import { setting, text } from '@/localisation/strings'
import type { Verdict } from '@/network/judge'
import { AppConfig } from '@/platform/app/build'
import type { PaymentFlags } from '../getFlowConfiguration'
import { isForeignCurrency } from './isForeignCurrency'
import { PAYER_FILLS_IN, isMerchantCode, readMerchantCode } from './merchantCode'
import type { MmqrFieldMap } from './merchantCode'

/** What stands in a code: a record that the small form's paths are read in, or a text for its first field. */
export type QrContent = SavedData | string

/** Where a code leads. It only ever fills a form: going on is up to the person. */
export type QrAction =
  | Readonly<{ to: 'form'; content: QrContent }>
  /** To the form, once the bank has said what stands in it. */
  | Readonly<{ to: 'bank' }>
  /** To the page that pays people and merchants of this bank. Without content, that page reads the code. */
  | Readonly<{ to: 'transfer'; content?: SavedData }>
  /** To the form, for those who are registered with the national scheme. */
  | Readonly<{ to: 'scheme'; content: SavedData }>
  | Readonly<{ to: 'refused'; verdict: Verdict }>

/** Nowhere yet: the bank's texts say which shops are its own, and have still to come. */
type AwaitsTexts = Readonly<{ to: 'texts' }>

/** Gives nothing, if the code is another one. */
type FindAction = (code: string, flow: PaymentFlags) => QrAction | AwaitsTexts | undefined

const invalid = (title: string, message: string, type: 'Info' | 'Failure' = 'Info') =>
  ({ to: 'refused', verdict: { accepted: false, endsLogin: false, alert: { type, title, message } } }) as const

export const invalidCode = () => invalid(`${text('common.info')}!`, text('validation.qrCodeInvalid'), 'Failure')
export const foreignCode = () => invalid('', text('common.mmqr.foreignCurrency'))
const invalidMerchantCode = () => invalid('', text('common.mmqr.KVRInvalidQR'), 'Failure')

/** By the acquirer's id, which stands among the bank's texts. Until they have come, nobody can tell. */
function isOwnMerchant({ MMQRID2601, MMQRID6202 }: MmqrFieldMap): boolean | undefined {
  const account = readText(MMQRID2601)
  if (account === undefined || isEmpty(MMQRID6202)) return false
  const acquirer = setting('common.mmqr.RIBinNumber')
  return acquirer === '' ? undefined : account.includes(acquirer)
}

/** In the form of the bank's own answers about codes. */
function payeeOf({ MMQRID54, MMQRID59, MMQRID6202 }: MmqrFieldMap) {
  const Amount = MMQRID54 === PAYER_FILLS_IN ? undefined : MMQRID54
  // The name must not stand beside whatever number the payer fills in.
  const payee = MMQRID6202 !== PAYER_FILLS_IN && {
    ToUser: MMQRID6202,
    ToUserBusinessName: MMQRID59,
    ToUserName: MMQRID59,
  }
  return { data: { qrCodeJson: { Amount, ...payee } } }
}

const isBase64 = (code: string) =>
  /^([A-Za-z0-9+/]{4})*([A-Za-z0-9+/]{2}==|[A-Za-z0-9+/]{3}=)?$/.test(code.replace(/^data:.*;base64,/, ''))

const onMerchantScreen: readonly FindAction[] = [
  (code) => (isEmpty(code) ? invalidMerchantCode() : undefined),
  (code) => {
    const mmqr = readMerchantCode(code)
    if (!mmqr) return undefined
    const isOwn = isOwnMerchant(mmqr)
    if (isOwn === undefined) return { to: 'texts' }
    return isOwn
      ? { to: 'transfer', content: payeeOf(mmqr) }
      : { to: 'scheme', content: { data: { mmqr, qrCodeDetails: code } } }
  },
  (code) =>
    isMerchantCode(code)
      ? invalid(`${text('common.mmqr.InvalidQR')}!`, text('common.mmqr.InvalidMerchantQR'))
      : undefined,
  (code) => (isBase64(code) ? { to: 'transfer' } : undefined),
  () => invalid(`${text('common.mmqr.InvalidQR')}!`, text('common.mmqr.InvalidMerchantIDFormate')),
]

const readByBank: readonly FindAction[] = [
  (code) => (isEmpty(code) ? invalidCode() : undefined),
  (code) => (code.includes('YOUTAP') ? { to: 'form', content: decodeQrCode(code) } : undefined),
  () => ({ to: 'bank' }),
]

const readByPhone: readonly FindAction[] = [
  (code) => (isEmpty(code) ? invalidCode() : undefined),
  (code, { isQRPositive }) => (isQRPositive ? { to: 'form', content: code } : undefined),
  (code) => {
    const payee = readText(getValueUsingKey('mobileNo', decrypt(replacePlus(code.trim()), AppConfig.key)))
    return payee === undefined ? undefined : { to: 'form', content: payee }
  },
  invalidCode,
]

/** What to do with a scanned text, or with "" for a picture without a code. The first that fits decides. */
export function qrActionOf(code: string, flow: PaymentFlags, isMerchantScreen = false): QrAction | AwaitsTexts {
  if (isForeignCurrency(readMerchantCode(code)?.MMQRID53)) return foreignCode()
  const rows = isMerchantScreen ? onMerchantScreen : flow.decodeQRCode.enabled ? readByBank : readByPhone
  for (const findAction of rows) {
    const action = findAction(code, flow)
    if (action) return action
  }
  return invalidCode()
}
