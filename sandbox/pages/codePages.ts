import { amount, field, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'
import { asAmount } from './paymentPages.ts'

const usual = { default: true }
const states = { onSuccess: usual, onFailure: usual, onPending: usual }
const utilities = {
  isPrint: true,
  isShare: true,
  isDownload: { enabled: true, options: { isImage: { enabled: true, ...usual } } },
  isTryAgain: { enabled: true },
}
const code = texts('QR code', 'QR ကုဒ်')
const show = field('button', 'next', texts('Show the code', 'ကုဒ်ကို ပြမည်'))

/** Moves no money: its receipt is a QR code, which is shown at once if there is nothing to enter. */
const page = (page_id: string, page_title: Texts, path: string, fields: Field[], details: object[]) => ({
  page_id,
  page_title,
  page_field_configuration: fields.map((one) => ({ row: [one] })),
  page_submit_configuration: { page_submit_url: `adapter/v1/${path}` },
  flow_configuration: { isDirectReceipt: !fields.includes(show), isQRReceipt: true },
  receipt_configuration: {
    header: { title: states, image: states },
    receiptTitle: page_title,
    fieldConfiguration: { code: { label: code, value: 'qrCodeImageBase64' }, amount: 'amount' },
    transaction: { details },
    utilities,
  },
})

const name = { label: texts('Name', 'အမည်'), value: 'data.name', isFromResponse: true }
const mobile = { label: texts('Mobile number', 'ဖုန်းနံပါတ်'), value: 'data.transactionId', isFromResponse: true }
const picture = { value: 'data.qrCodeImageBase64', isFromResponse: true, showQrCode: true }
const amountLine = { label: texts('Amount', 'ပမာဏ'), value: 'amount', ...asAmount }

/** The card with a shop's QR code also shows the shop's name. */
const shopName = field('hidden', 'name', texts(''), {
  responseBindFrom: 'UserAccount.0.KycDetail.PERSONAL_INFORMATION.FULL_NAME_IN_ENGLISH',
})

/** QR codes for payments to users, and to shops, whose codes customers of every bank can scan. */
export const codePages = [
  page(
    '49141',
    texts('My QR code', 'ကျွန်ုပ်၏ QR ကုဒ်'),
    'staticqr',
    [],
    [name, mobile, { ...picture, showRedirectLink: true }],
  ),
  page('QCT4A', texts('My QR code', 'ကျွန်ုပ်၏ QR ကုဒ်'), 'staticqr', [], [name, picture]),
  page('DMPA1', texts('Ask for an amount', 'ငွေပမာဏ တောင်းမည်'), 'staticqr', [amount, show], [name, amountLine, picture]),
  page('MMQRS', texts('Code of my shop', 'ကျွန်ုပ်ဆိုင်၏ ကုဒ်'), 'merchantqr', [shopName], []),
  page('AH7G0', texts('Ask for an amount', 'ငွေပမာဏ တောင်းမည်'), 'merchantqr', [shopName, amount, show], []),
]
