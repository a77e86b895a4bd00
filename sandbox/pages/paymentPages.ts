import { amount, field, mobileField, otpField, pinField, required, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'

export const mobile = mobileField('mobile', { isAccessPhoneBook: true })
/** The user can scan the receiver's QR code instead of typing the phone number. */
const scannedMobile: Field = {
  ...mobile,
  options: {
    ...mobile.options,
    showLink: true,
    link: {
      label: texts('Scan a code', 'ကုဒ် စကင်ဖတ်မည်'),
      isRedirect: false,
      linkType: 'action',
      screen_name: 'ScanQrCode',
    },
  },
}
const scanner = {
  isQRCode: true,
  showFlash: true,
  QRCodeFromGallary: true,
  page_field_configuration: [{ row: [mobile] }],
}
const note = field('text', 'remarks', texts('Note', 'မှတ်ချက်'), { placeHolder: texts('What is it for?', 'ဘာအတွက်လဲ') })
export const pin = pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN'))
export const next = field('button', 'next', texts('Next', 'ရှေ့သို့'))
/** The bank recognises a repeated payment by this id. */
const requestId = field('hidden', 'requestTransactionId', texts(''), { responseBindFrom: 'requestTransactionId' })
const withLabel = (one: Field, en: string, mm: string): Field => ({
  ...one,
  options: { ...one.options, label: texts(en, mm) },
})

export const asAmount = { isDisplayNumberFormat: { enabled: true } }
/** A line of the bank's summary. */
const charge = (label: Texts, value: string) => ({
  label,
  value: 'Unit Amount',
  isFromResponse: true,
  ...asAmount,
  compareWith: { enabled: true, listKey: 'data.Summary of Transaction Details', key: 'Transaction Unit', value },
})
const to = { label: texts('To', 'သို့'), value: 'mobile' }
const name = { label: texts('Name', 'အမည်'), value: 'data.name', isFromResponse: true }
const receiver = { ...name, label: to.label }
const customer = { ...name, label: texts('Customer', 'ဖောက်သည်') }
export const sums = [
  { label: texts('Amount', 'ပမာဏ'), value: 'amount', ...asAmount },
  charge(texts('Fee', 'ဝန်ဆောင်ခ'), 'FEES'),
  charge(texts('Discount', 'လျှော့ငွေ'), 'DISCOUNT'),
  { label: texts('Total (Ks)', 'စုစုပေါင်း (ကျပ်)'), value: 'totalAmount', ...asAmount, isHighLight: true },
]

const usual = { default: true }
const states = { onSuccess: usual, onFailure: usual, onPending: usual, onConfirm: usual }
const header = { title: states, image: states }
const utilities = {
  isPrint: true,
  isShare: true,
  isDownload: { enabled: true, options: { isImage: { enabled: true, ...usual }, isPDF: { enabled: true, ...usual } } },
  isTryAgain: { enabled: true },
}
/** The user can schedule a payment, or mark it as a favourite. A schedule takes its values from the receipt's lines. */
const saveActions = {
  isSchedule: { enabled: true },
  isMarkFavourite: { enabled: true, link: 'report/updateFavouriteTransaction' },
}
const number = { label: texts('Mobile number', 'ဖုန်းနံပါတ်'), value: 'mobile' }
const noteLine = { label: texts('Note', 'မှတ်ချက်'), value: 'remarks' }
type Details = Record<string, unknown>[]

export const confirmation = (...details: Details) => ({ header, transaction: { details }, displayUpdatedBalance: true })
export const receipt = (...details: Details) => ({
  header,
  receiptTitle: texts('Receipt', 'ဖြတ်ပိုင်း'),
  transaction: { details, displayTransactionID: true, displayTransactionTime: true, transactionNote: usual },
  displayUpdatedBalance: true,
  displayTransactionQR: true,
  utilities,
})

/** Without the app's own sentence about the payment, which names the payee's phone number. */
export const purchaseReceipt = (...details: Details) => {
  const { transaction, ...rest } = receipt(...details)
  return { ...rest, transaction: { ...transaction, transactionNote: undefined } }
}

/** With the code that the user has bought. */
export const voucherReceipt = (...details: Details) => {
  const { transaction, ...rest } = receipt(...details)
  const code = 'data.TransactionHistoryList.0.Token'
  return {
    ...rest,
    transaction: {
      ...transaction,
      displayAsCode: {
        enabled: true,
        label: texts('Voucher', 'ဘောက်ချာ'),
        value: code,
        tokenMessage: { message: texts('Show this code in the shop', 'ဆိုင်တွင် ဤကုဒ်ကို ပြပါ'), responseParam: code },
      },
    },
    note: {
      default: false,
      custom: texts('Keep this receipt until the voucher is used', 'ဘောက်ချာကို အသုံးမပြုမီအထိ ဤဖြတ်ပိုင်းကို သိမ်းထားပါ'),
    },
  }
}

export const otpConfiguration = {
  generate_url: 'adapter/v1/generatepaymentotp',
  verify_url: 'adapter/v1/verifypaymentotp',
  resend_url: 'adapter/v1/resendpaymentotp',
  page_field_configuration: [
    { row: [otpField('adapter/v1/resendpaymentotp')] },
    { row: [field('button', 'submit', texts('Submit', 'တင်သွင်းမည်'))] },
  ],
}

export const page = (page_id: string, page_title: Texts, fields: Field[], more: Record<string, unknown>) => ({
  page_id,
  page_title,
  // A page without fields only displays data.
  page_field_configuration: (fields.length > 0 ? [requestId, ...fields] : []).map((one) => ({ row: [one] })),
  ...more,
})
export const onPage = { isConfirm: { isPage: true } }
export const withOTP = { authentication: { isOTP: true } }
export const submitTo = (path: string) => ({
  before_submit_url: 'adapter/v1/paymentsummary',
  page_submit_url: `adapter/v1/${path}`,
})

/** Shows the user's own QR code at once. */
const ownCode = (id: string, title: Texts, advice: Texts) =>
  page(id, title, [], {
    page_submit_configuration: { page_submit_url: 'adapter/v1/staticqr' },
    flow_configuration: { isDirectReceipt: true },
    receipt_configuration: {
      transaction: {
        details: [
          name,
          { label: texts('Mobile number', 'ဖုန်းနံပါတ်'), value: 'data.transactionId', isFromResponse: true },
        ],
        transactionNote: { default: false, custom: advice },
      },
      displayTransactionQR: true,
      utilities: { isShare: true, isDownload: utilities.isDownload, isTryAgain: utilities.isTryAgain },
    },
  })

export const billLine = { label: texts('Bill number', 'ဘေလ်နံပါတ်'), value: 'billNumber' }
/** Bills have no fee. */
export const billAmount = { label: texts('Amount', 'ပမာဏ'), value: 'amount', ...asAmount }

/** The payments of home. Each has different steps. */
export const paymentPages = [
  page('OUOBX', texts('Send money', 'ငွေလွှဲမည်'), [scannedMobile, amount, note, pin, next], {
    qr_code_configuration: scanner,
    isBalanceCheck: true,
    page_submit_configuration: submitTo('p2ptransfer'),
    flow_configuration: {
      ...onPage,
      ...withOTP,
      progressDialog: { enabled: true, message: texts('Sending your money', 'သင့်ငွေကို ပို့နေသည်') },
    },
    authentication_configuration: otpConfiguration,
    confirm_configuration: confirmation(to, name, ...sums),
    receipt_configuration: {
      ...receipt(receiver, number, noteLine, ...sums),
      utilities: { ...utilities, ...saveActions },
    },
  }),
  page('GUH0B', texts('Send to anybody', 'မည်သူ့ထံမဆို ငွေလွှဲမည်'), [mobile, amount, pin, next], {
    isBalanceCheck: true,
    page_submit_configuration: submitTo('buy'),
    flow_configuration: onPage,
    confirm_configuration: confirmation(to, ...sums),
    receipt_configuration: receipt(to, ...sums),
  }),
  ...[
    ['IM8R1', texts('Cash in from your bank', 'ဘဏ်မှ ငွေသွင်းမည်')] as const,
    ['G9I6Z', texts('Cash in from your account', 'သင့်စာရင်းမှ ငွေသွင်းမည်')] as const,
  ].map(([id, title]) =>
    page(id, title, [amount, pin, next], {
      page_submit_configuration: submitTo('buy'),
      flow_configuration: { ...onPage, deductAmount: false },
      confirm_configuration: confirmation(...sums),
      receipt_configuration: purchaseReceipt(...sums),
    }),
  ),
  page('TOPUP', texts('Top-up', 'ဖုန်းဘေလ်'), [mobile, amount, pin, next], {
    widgets: {
      loyaltyPoints: {
        url: 'adapter/v1/loyaltyPoints',
        title: { custom: texts('Your points', 'သင့်အမှတ်များ') },
        points: { label: texts('points', 'မှတ်') },
      },
    },
    isBalanceCheck: true,
    page_submit_configuration: submitTo('buy'),
    flow_configuration: onPage,
    confirm_configuration: confirmation(to, ...sums),
    receipt_configuration: receipt(to, ...sums),
  }),
  page(
    'BILLS',
    texts('Pay bill', 'ဘေလ်ဆောင်မည်'),
    [field('text', 'billNumber', texts('Bill number', 'ဘေလ်နံပါတ်'), required), amount, pin, next],
    {
      page_submit_configuration: { page_submit_url: 'adapter/v1/buy' },
      flow_configuration: { isConfirm: { isDialog: true } },
      receipt_configuration: purchaseReceipt(billLine, billAmount),
    },
  ),
  page(
    'J9Y6D',
    texts('Cash out', 'ငွေထုတ်မည်'),
    [withLabel(mobile, 'Number of the agent', 'ကိုယ်စားလှယ် နံပါတ်'), amount, pin, next],
    {
      isBalanceCheck: true,
      page_submit_configuration: submitTo('cashout'),
      flow_configuration: { ...onPage, ...withOTP, displayOTPAfterSubmit: true },
      authentication_configuration: otpConfiguration,
      confirm_configuration: confirmation(to, name, ...sums),
      receipt_configuration: receipt(receiver, ...sums),
    },
  ),
  page(
    'CSHOC',
    texts('Cash out', 'ငွေထုတ်ပေးမည်'),
    [withLabel(mobile, 'Number of the customer', 'ဖောက်သည် နံပါတ်'), amount, pin, next],
    {
      page_submit_configuration: submitTo('cashout'),
      flow_configuration: { ...onPage, ...withOTP, deductAmount: false },
      authentication_configuration: {
        ...otpConfiguration,
        page_field_configuration: [
          { row: [field('label', 'advice', texts('The customer has got this message', 'ဤမက်ဆေ့ချ်သည် ဖောက်သည်ထံ ရောက်ပါပြီ'))] },
          ...otpConfiguration.page_field_configuration,
        ],
      },
      confirm_configuration: confirmation(customer, ...sums),
      receipt_configuration: receipt(customer, ...sums),
    },
  ),
  page('VOUCH', texts('Voucher', 'ဘောက်ချာ'), [amount, pin, next], {
    page_submit_configuration: { page_submit_url: 'adapter/v1/voucher' },
    flow_configuration: withOTP,
    authentication_configuration: { ...otpConfiguration, generate_url: '', verify_url: 'adapter/v1/voucherotp' },
    receipt_configuration: voucherReceipt(...sums),
  }),
  page('CARDL', texts('Load from card', 'ကတ်မှ ငွေဖြည့်မည်'), [amount, next], {
    page_submit_configuration: { page_submit_url: 'adapter/v1/cardload' },
    flow_configuration: {
      isPaymentGateway: { enabled: true, redirectUrlFrom: 'data.paymentUrl' },
      deductAmount: false,
    },
    receipt_configuration: purchaseReceipt(...sums),
  }),
  ownCode(
    'INVIT',
    texts('Invite a friend', 'သူငယ်ချင်းကို ဖိတ်ပါ'),
    texts('Share this code with a friend', 'ဤကုဒ်ကို သူငယ်ချင်းနှင့် မျှဝေပါ'),
  ),
  page('LASTP', texts('Last payment', 'နောက်ဆုံးပေးငွေ'), [], {
    page_submit_configuration: { page_submit_url: 'adapter/v1/lastpayment' },
    flow_configuration: { isDirectReceipt: true },
    receipt_configuration: {
      transaction: {
        displayTransactionID: true,
        details: [
          { label: texts('To', 'သို့'), value: 'data.to', isFromResponse: true },
          { label: texts('Amount', 'ပမာဏ'), value: 'data.amount', isFromResponse: true, ...asAmount },
          { label: texts('Date', 'နေ့စွဲ'), value: 'data.date', isFromResponse: true },
        ],
      },
      utilities,
    },
  }),
]
