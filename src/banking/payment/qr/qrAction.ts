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

/** The content of a QR code: a record with values for the fields beside the scanner, or a text for the first of them. */
export type QrContent = SavedData | string

/** Where a QR code leads. It only fills a form: the user decides whether to go on. */
export type QrAction =
  | Readonly<{ to: 'form'; content: QrContent }>
  /** To the form, after the bank has decoded the QR code. */
  | Readonly<{ to: 'bank' }>
  /** To the page that pays people and merchants of this bank. Without content, that page decodes the QR code. */
  | Readonly<{ to: 'transfer'; content?: SavedData }>
  /** To the form, after the user has registered with the national scheme. */
  | Readonly<{ to: 'scheme'; content: SavedData }>
  | Readonly<{ to: 'refused'; verdict: Verdict }>

/** The action isn't known yet: the bank's texts tell which shops are its own, and haven't loaded. */
type AwaitsTexts = Readonly<{ to: 'texts' }>

/** Returns nothing if it doesn't handle this kind of QR code. */
type FindAction = (code: string, flow: PaymentFlags) => QrAction | AwaitsTexts | undefined

const invalid = (title: string, message: string, type: 'Info' | 'Failure' = 'Info') =>
  ({ to: 'refused', verdict: { accepted: false, endsLogin: false, alert: { type, title, message } } }) as const

export const invalidQrCode = () => invalid(`${text('common.info')}!`, text('validation.qrCodeInvalid'), 'Failure')
export const foreignCurrencyCode = () => invalid('', text('common.mmqr.foreignCurrency'))
export const invalidMerchantCode = () => invalid('', text('common.mmqr.KVRInvalidQR'), 'Failure')

/** Whether the shop belongs to this bank. Returns nothing until the bank's texts have loaded, which contain its id. */
function isOwnMerchant({ MMQRID2601, MMQRID6202 }: MmqrFieldMap): boolean | undefined {
  const account = readText(MMQRID2601)
  if (account === undefined || isEmpty(MMQRID6202)) return false
  const acquirer = setting('common.mmqr.RIBinNumber')
  return acquirer === '' ? undefined : account.includes(acquirer)
}

/** Returns payee and amount in the format in which the bank decodes QR codes. */
function payeeContent({ MMQRID54, MMQRID59, MMQRID6202 }: MmqrFieldMap) {
  const Amount = MMQRID54 === PAYER_FILLS_IN ? undefined : MMQRID54
  // If the payer fills in the number, the QR code's name may not belong to it.
  const payee = MMQRID6202 !== PAYER_FILLS_IN && {
    ToUser: MMQRID6202,
    ToUserBusinessName: MMQRID59,
    ToUserName: MMQRID59,
  }
  return { data: { qrCodeJson: { Amount, ...payee } } }
}

const isBase64 = (code: string) =>
  /^([A-Za-z0-9+/]{4})*([A-Za-z0-9+/]{2}==|[A-Za-z0-9+/]{3}=)?$/.test(code.replace(/^data:.*;base64,/, ''))

/** For the screen that pays merchants. Of each of these lists, the first function with a result decides. */
const onMerchantScreen: readonly FindAction[] = [
  (code) => (isEmpty(code) ? invalidMerchantCode() : undefined),
  (code) => {
    const mmqr = readMerchantCode(code)
    if (!mmqr) return undefined
    const isOwn = isOwnMerchant(mmqr)
    if (isOwn === undefined) return { to: 'texts' }
    return isOwn
      ? { to: 'transfer', content: payeeContent(mmqr) }
      : { to: 'scheme', content: { data: { mmqr, qrCodeDetails: code } } }
  },
  (code) =>
    isMerchantCode(code)
      ? invalid(`${text('common.mmqr.InvalidQR')}!`, text('common.mmqr.InvalidMerchantQR'))
      : undefined,
  (code) => (isBase64(code) ? { to: 'transfer' } : undefined),
  () => invalid(`${text('common.mmqr.InvalidQR')}!`, text('common.mmqr.InvalidMerchantIDFormate')),
]

/** For other payment pages, if the bank decodes their QR codes. */
const readByBank: readonly FindAction[] = [
  (code) => (isEmpty(code) ? invalidQrCode() : undefined),
  (code) => (code.includes('YOUTAP') ? { to: 'form', content: decodeQrCode(code) } : undefined),
  () => ({ to: 'bank' }),
]

/** For other payment pages, if the app decodes their QR codes itself. */
const readByPhone: readonly FindAction[] = [
  (code) => (isEmpty(code) ? invalidQrCode() : undefined),
  (code, { isQRPositive }) => (isQRPositive ? { to: 'form', content: code } : undefined),
  (code) => {
    const payee = readText(getValueUsingKey('mobileNo', decrypt(replacePlus(code.trim()), AppConfig.key)))
    return payee === undefined ? undefined : { to: 'form', content: payee }
  },
  invalidQrCode,
]

/** Decides what to do with a scanned QR code, or with "" for a picture without one. */
export function qrActionOf(code: string, flow: PaymentFlags, isMerchantScreen = false): QrAction | AwaitsTexts {
  if (isForeignCurrency(readMerchantCode(code)?.MMQRID53)) return foreignCurrencyCode()
  const rows = isMerchantScreen ? onMerchantScreen : flow.decodeQRCode.enabled ? readByBank : readByPhone
  for (const findAction of rows) {
    const action = findAction(code, flow)
    if (action) return action
  }
  return invalidQrCode()
}
