import { accepted } from '../answer.ts'
import type { Answer } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { translations } from '../data/languages.ts'
import { serviceName } from '../data/services.ts'
import { SHOP_PRODUCT } from '../pages/merchantPages.ts'
import { webPage } from '../web/webPage.ts'
import { hundredths } from '../format.ts'
import { move } from '../ledger.ts'
import { amountIn, checkPin, findReceiver, pay, payOnce, purchase, transfer } from '../payments.ts'
import { openCode, readShop } from '../qr/codes.ts'
import { isRecord } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { isPayer, registerPayer } from '../scheme.ts'
import { findLegs, listRows } from './history.ts'
import { spendOtp } from './payments.ts'

/** Pays a user or a shop. Only shops can refund a payment. */
function payByCode(call: UserCall) {
  const draft = transfer('QR_PAYMENT', 0)(call)
  return findReceiver(call).category === 'MERCHANT_CATEGORY' ? { ...draft, product: SHOP_PRODUCT } : draft
}

/** Pays a shop whose wallet is at another bank. */
function payByScheme(call: UserCall) {
  const { data, user } = call
  const shop = readShop(String(data.qrCodeDetails))
  if (!shop) throw unexpected('7002', 'qrCodeDetails', 'the code of a shop', data.qrCodeDetails)
  if (shop.amount && hundredths(shop.amount) !== amountIn(call)) {
    throw unexpected('7002', 'amount', `the ${shop.amount} of the code`, data.amount)
  }
  if (!isPayer(user)) throw new Refusal('-120012', `expected a payer of the scheme, came ${user.name}`)
  return { ...purchase('QR_PAYMENT')(call), payee: shop.name }
}

/** Adds the scheme's name to an answer, and to an error also a text for the user. */
const inScheme =
  (answer: (call: UserCall) => Answer) =>
  (call: UserCall): Answer => {
    const service = 'MMQR_MERCHANT_PAYMENT'
    try {
      const { body, ...rest } = answer(call)
      return isRecord(body) && isRecord(body.data)
        ? { ...rest, body: { ...body, data: { ...body.data, service } } }
        : { ...rest, body }
    } catch (error) {
      if (!(error instanceof Refusal) || !isRecord(error.answer.body)) throw error
      const { body } = error.answer
      const message = translations[call.user.language]?.[`error.message.${String(body.errCode)}`]
      return { ...error.answer, body: { ...body, message, data: { service } } }
    }
  }

const findRefund = ({ ledger }: Bank, id: unknown) =>
  ledger.postings.find(({ service, remarks }) => service === 'REFUND' && remarks === id)

/** Refunds a customer's payment to the shop, once. */
function refund(call: UserCall) {
  const { bank, user, data } = call
  const paid = bank.ledger.postings.find(({ id, product }) => id === data.TransactionId && product === SHOP_PRODUCT)
  const own = paid?.legs.find(({ owner, amount }) => owner === user.phone && amount > 0)
  if (!paid || !own) throw unexpected('-120066', 'TransactionId', "one of the shop's payments", data.TransactionId)
  if (findRefund(bank, paid.id)) throw new Refusal('-120066', `TransactionId: ${paid.id} has been refunded`)
  checkPin(call)
  const customer = paid.legs.find(({ amount }) => amount < 0)!
  return { service: 'REFUND', remarks: paid.id, legs: move(user.phone, customer.owner, 'EMONEY', own.amount) }
}

const english = {
  language: 'en',
  title: 'National QR payments',
  body: `<p>With the national QR code you pay in shops of every bank in the country.</p>
<p>The shop's bank learns your name and your number. A payment that is done can be given back by the shop alone.</p>
<p>Check the name of the shop and the amount before you confirm.</p>`,
}
const burmese = {
  language: 'mm',
  title: 'အမျိုးသား QR ပေးချေမှု',
  body: `<p>အမျိုးသား QR ကုဒ်ဖြင့် နိုင်ငံအတွင်းရှိ ဘဏ်တိုင်း၏ ဆိုင်များတွင် ပေးချေနိုင်ပါသည်။</p>
<p>ဆိုင်၏ဘဏ်က သင့်အမည်နှင့် ဖုန်းနံပါတ်ကို သိရပါမည်။ ပေးချေပြီးသော ငွေကို ဆိုင်ကသာ ပြန်အမ်းနိုင်ပါသည်။</p>
<p>အတည်မပြုမီ ဆိုင်အမည်နှင့် ငွေပမာဏကို စစ်ဆေးပါ။</p>`,
}

/** Claims that a payment was successful. The app must ignore this page's messages. */
const claim = `const text = JSON.stringify({ action: 'PGUpdate', responseCode: 0 })
window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*')`

/** Payments by QR code in shops, of this bank and of others. */
export const merchantPaths: Rows = {
  'GET /scheme/terms/*': {
    caller: 'anyone',
    answer: ({ rest }) => ({
      headers: { 'content-type': 'text/html; charset=utf-8' },
      body: webPage({ ...(rest === 'mm' ? burmese : english), script: claim }),
    }),
  },
  'POST adapter/v1/readcode': {
    caller: 'user',
    answer: ({ data }) => {
      const qrCodeJson = openCode(String(data.qrCode))
      if (!qrCodeJson) throw unexpected('7002', 'qrCode', 'a code of this bank or its shops', data.qrCode)
      return accepted({ qrCodeJson })
    },
  },
  'POST adapter/v1/paybycode': {
    caller: 'user',
    answer: payOnce((call) => {
      const draft = payByCode(call)
      spendOtp(call)
      return accepted(pay(call, draft))
    }),
  },
  'POST adapter/v1/mmqrcustomerregistration': {
    caller: 'user',
    answer: ({ bank, user }) => {
      const isKnown = isPayer(user)
      if (!isKnown) registerPayer(bank, user)
      const code = isKnown ? '03' : isPayer(user) ? '00' : '09'
      return accepted({ VendorResponse: { VendorResponseCode: code } })
    },
  },
  'POST adapter/v1/c2mtransfermmqr': {
    caller: 'user',
    answer: inScheme(payOnce((call) => accepted(pay(call, payByScheme(call))))),
  },

  'POST adapter/v1/shoppayments': {
    caller: 'user',
    answer: (call) => accepted({ TransactionHistoryList: listRows(call, { ...call.data, serviceID: 'QR_PAYMENT' }) }),
  },
  'POST adapter/v1/shoppayment': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const state = findRefund(bank, data.TransactionId) && { TransactionStatus: 'Reversed' }
      const legs = findLegs(bank, user, data.TransactionId).map((leg) => {
        const Service = serviceName(leg.Service, user.language)
        return [leg.Unit, { ...leg, Service, ...state }]
      })
      return accepted({ TransactionHistoryList: Object.fromEntries(legs) })
    },
  },
  'POST adapter/v1/refund': {
    caller: 'user',
    answer: inScheme(payOnce((call) => accepted(pay(call, refund(call))))),
  },
}
