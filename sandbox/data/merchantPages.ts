import { field, texts } from './fields.ts'
import type { Texts } from './fields.ts'
import {
  amount,
  asAmount,
  codes,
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

/** What shops get from customers of this bank. */
export const SHOP_PRODUCT = 'MMQRSETTLEBALANCE'

const shop = texts('Shop', 'ဆိုင်')
const paidTo = { label: shop, value: 'name' }

/** Stands there only if a code has said it. */
const payee = (label: Texts) =>
  field('text', 'name', label, { isDependent: true, dependency: [{ name: 'name', isNonEmpty: true }] })

/** What a code fills in, and where it says so. */
const from = (name: string, responseBindFrom: string) => field('hidden', name, texts(''), { responseBindFrom })
const inPayee = (name: string) => `data.qrCodeJson.${name}`
const inCode = (id: string) => `data.mmqr.MMQRID${id}`

/** Beside the camera, or behind it. */
const scanner = { isQRCode: true, showFlash: true, QRCodeFromGallary: true }

const given = (name: string, label: Texts, responseBindFrom: string) =>
  field('text', name, label, { responseBindFrom, isDisabled: true })
const REFUNDED = 'data.TransactionHistoryList.EMONEY'

/** To pay by code in shops, and to give such a payment back. */
export const merchantPages = [
  page('CNEGR', texts('Scan and pay', 'စကင်ဖတ်၍ ပေးမည်'), [payee(texts('Name', 'အမည်')), mobile, amount, pin, next], {
    isBalanceCheck: true,
    page_submit_configuration: submitTo('paybycode'),
    flow_configuration: withOTP,
    authentication_configuration: codes,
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
  }),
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
      receipt_configuration: receipt(paidTo, ...sums),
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
      field('hidden', 'TransactionId', texts(''), { responseBindFrom: `${REFUNDED}.TransactionId` }),
      given('name', texts('Customer', 'ဖောက်သည်'), `${REFUNDED}.FromName`),
      given('amount', texts('Amount (Ks)', 'ငွေပမာဏ (ကျပ်)'), `${REFUNDED}.FromAmountInMajor`),
      pin,
      next,
    ],
    {
      page_submit_configuration: { page_submit_url: 'adapter/v1/refund' },
      flow_configuration: onPage,
      confirm_configuration: confirmation(
        { label: texts('Customer', 'ဖောက်သည်'), value: 'name' },
        { label: texts('Amount', 'ပမာဏ'), value: 'amount', ...asAmount, isHighLight: true },
      ),
      receipt_configuration: receipt(
        { label: texts('Customer', 'ဖောက်သည်'), value: 'name' },
        { label: texts('Amount', 'ပမာဏ'), value: 'amount', ...asAmount, isHighLight: true },
      ),
    },
  ),
]
