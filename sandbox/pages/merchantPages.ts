import { amount, field, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'
import {
  asAmount,
  otpConfiguration,
  confirmation,
  mobile,
  next,
  onPage,
  page,
  pin,
  receipt,
  submitTo,
  sums,
  withOTP,
} from './paymentPages.ts'

/** The product in payments from this bank's customers to shops. */
export const SHOP_PRODUCT = 'MMQRSETTLEBALANCE'

const shop = texts('Shop', 'ဆိုင်')
const paidTo = { label: shop, value: 'name' }

/** A QR code may contain a false name, so the bank looks up the name that belongs to the phone number. */
const checkedMobile: Field = {
  ...mobile,
  options: {
    ...mobile.options,
    // Without a pattern, a number that the bank doesn't know stops the page.
    regex: undefined,
    onBlurURL: 'adapter/v1/checkNumber/1',
    blurBindIn: 'name',
    blurResponseField: 'name',
  },
}

/** Fields that a QR code fills, and the paths of their values. */
const from = (name: string, responseBindFrom: string) => field('hidden', name, texts(''), { responseBindFrom })
const inPayee = (name: string) => `data.qrCodeJson.${name}`
const inCode = (id: string) => `data.mmqr.MMQRID${id}`

/** A receipt with its own text below the lines. */
const receiptWithText = (custom: Texts, ...details: Parameters<typeof receipt>) => {
  const usual = receipt(...details)
  return { ...usual, transaction: { ...usual.transaction, transactionNote: { default: false, custom } } }
}

const scanner = { isQRCode: true, showFlash: true, QRCodeFromGallary: true }

const readOnly = (name: string, label: Texts, responseBindFrom: string) =>
  field('text', name, label, { responseBindFrom, isDisabled: true })
const PAID = 'data.TransactionHistoryList.EMONEY'
const customer = texts('Customer', 'ဖောက်သည်')
const refunded = [
  { label: customer, value: 'name' },
  { label: texts('Amount', 'ပမာဏ'), value: 'amount', ...asAmount },
]

/** Payments by QR code in shops, and their refunds. */
export const merchantPages = [
  page(
    'CNEGR',
    texts('Scan and pay', 'စကင်ဖတ်၍ ပေးမည်'),
    // The name has its place from the start, so that nothing moves below the user's finger when it arrives.
    [checkedMobile, field('text', 'name', texts('Name', 'အမည်'), { isDisabled: true }), amount, pin, next],
    {
      isBalanceCheck: true,
      page_submit_configuration: submitTo('paybycode'),
      flow_configuration: withOTP,
      authentication_configuration: otpConfiguration,
      receipt_configuration: receipt({ label: texts('To', 'သို့'), value: 'data.name', isFromResponse: true }, ...sums),
      qr_code_configuration: {
        ...scanner,
        showGenerateQRCode: { enabled: true },
        decodeQRCode: {
          enabled: true,
          url: 'adapter/v1/readcode',
          request: [{ key: 'qrCode', value: 'qrCodeString' }],
        },
        page_field_configuration: [
          { row: [{ ...mobile, options: { ...mobile.options, responseBindFrom: inPayee('ToUser') } }] },
          { row: [from('name', inPayee('ToUserName')), from('amount', inPayee('Amount'))] },
        ],
      },
    },
  ),
  page(
    'DNEGR',
    texts('Pay a shop', 'ဆိုင်သို့ ပေးမည်'),
    [
      field('hidden', 'qrCodeDetails', texts('')),
      field('text', 'name', shop),
      amount,
      field('text', 'pouchId', texts('Travel card', 'ခရီးသွားကတ်')),
      field('text', 'itemCode', texts('Ticket number', 'လက်မှတ်နံပါတ်')),
      pin,
      next,
    ],
    {
      isBalanceCheck: true,
      page_submit_configuration: { page_submit_url: 'adapter/v1/c2mtransfermmqr' },
      flow_configuration: onPage,
      confirm_configuration: confirmation(paidTo, ...sums),
      receipt_configuration: receiptWithText(
        texts('Show this receipt in the shop', 'ဤဖြတ်ပိုင်းကို ဆိုင်တွင် ပြပါ'),
        paidTo,
        ...sums,
      ),
      qr_code_configuration: {
        ...scanner,
        page_field_configuration: [
          { row: [from('qrCodeDetails', 'data.qrCodeDetails')] },
          { row: [from('name', inCode('59')), from('amount', inCode('54'))] },
        ],
      },
    },
  ),
  page(
    '101Z8',
    texts('Refund', 'ပြန်အမ်းမည်'),
    [
      field('hidden', 'TransactionId', texts(''), { responseBindFrom: `${PAID}.TransactionId` }),
      readOnly('name', customer, `${PAID}.FromName`),
      readOnly('amount', texts('Amount (Ks)', 'ငွေပမာဏ (ကျပ်)'), `${PAID}.FromAmountInMajor`),
      pin,
      next,
    ],
    {
      page_submit_configuration: { page_submit_url: 'adapter/v1/refund' },
      flow_configuration: onPage,
      confirm_configuration: confirmation(...refunded),
      receipt_configuration: receiptWithText(
        texts('The customer has the money back', 'ဖောက်သည်ထံ ငွေ ပြန်ရောက်ပါပြီ'),
        ...refunded,
      ),
    },
  ),
]
