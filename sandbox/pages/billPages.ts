import { amount, field, otpField, pinField, required, texts } from '../data/fields.ts'
import type { Field } from '../data/fields.ts'
import { flow, homeButton, otpStep, receiptHead, step, total } from './flowPages.ts'
import {
  billAmount,
  billLine,
  confirmation,
  next,
  onPage,
  page,
  pin,
  purchaseReceipt,
  receipt,
} from './paymentPages.ts'
import { fromAnswer, goTo, rules, runRule } from './rules.ts'

const readOnly = (name: string, en: string, mm: string) =>
  field('text', name, texts(en, mm), { responseBindFrom: name, isDisabled: true })
const hidden = (name: string) => field('hidden', name, texts(''), { responseBindFrom: name })
const price: Field = { ...amount, options: { ...amount.options, responseBindFrom: 'amount', isDisabled: true } }
const pupilLine = { label: texts('Pupil', 'ကျောင်းသား'), value: 'pupilName' }

/** Finds the pupil, and moves no money. The next page pays. The bank knows some numbers that have the right form, but no pupil. */
const findPupil = page(
  'SCHLF',
  texts('School fees', 'ကျောင်းလခ'),
  [
    field('text', 'pupil', texts('Number of the pupil', 'ကျောင်းသား နံပါတ်'), {
      ...required,
      placeHolder: texts('Such as S10001', 'ဥပမာ S10001'),
      regex: '^S\\d{5}$',
      validationMsg: texts('Please enter "S" and 5 digits', '"S" နှင့် ဂဏန်း ၅ လုံး ရိုက်ထည့်ပါ'),
      onBlurURL: 'adapter/v1/pupil',
      blurBindIn: 'pupilName',
      blurResponseField: 'name',
    }),
    field('text', 'pupilName', texts('Name', 'အမည်'), { isDisabled: true }),
    next,
  ],
  {
    page_submit_configuration: {
      page_submit_url: 'adapter/v1/schoolfee',
      isDialog: false,
      isDirectSuccessScreen: true,
      page_submit_on_mobile_success_url: 'FormScreenNew?page_id=SCHLP',
      forward_request: {
        enabled: true,
        request: [
          { key: 'pupil', value: 'pupil' },
          { key: 'pupilName', value: 'data.name', isFromResponse: true },
          { key: 'amount', value: 'data.fee', isFromResponse: true },
        ],
      },
    },
  },
)

const payFee = page(
  'SCHLP',
  texts('Pay school fees', 'ကျောင်းလခ ပေးချေမည်'),
  [hidden('pupil'), readOnly('pupilName', 'Pupil', 'ကျောင်းသား'), price, pin, next],
  {
    page_submit_configuration: { page_submit_url: 'adapter/v1/payschool' },
    flow_configuration: onPage,
    confirm_configuration: confirmation(pupilLine, billAmount),
    receipt_configuration: purchaseReceipt(pupilLine, billAmount),
  },
)

/** Pays the bill that `checkPages` have found, so only the PIN is missing. */
const payFoundBill = page(
  'BILLF',
  texts('Pay bill', 'ဘေလ်ဆောင်မည်'),
  [readOnly('billNumber', 'Bill number', 'ဘေလ်နံပါတ်'), price, pin, next],
  {
    page_submit_configuration: { page_submit_url: 'adapter/v1/buy' },
    flow_configuration: onPage,
    confirm_configuration: confirmation(billLine, billAmount),
    receipt_configuration: purchaseReceipt(billLine, billAmount),
  },
)

/** Opens from a row of the list of invoices, which contains the payee. */
const payInvoice = page(
  'INVPY',
  texts('Pay the invoice', 'ငွေတောင်းခံလွှာ ပေးချေမည်'),
  [
    hidden('invoiceNumber'),
    hidden('mobile'),
    readOnly('toName', 'To', 'သို့'),
    price,
    field('select', 'purpose', texts('Purpose', 'ရည်ရွယ်ချက်'), {
      ...required,
      options: [
        { value: 'HOME', label: texts('For home', 'အိမ်အတွက်') },
        { value: 'WORK', label: texts('For work', 'အလုပ်အတွက်') },
      ],
    }),
    pin,
    next,
  ],
  {
    page_submit_configuration: { page_submit_url: 'adapter/v1/payinvoice' },
    flow_configuration: onPage,
    confirm_configuration: confirmation({ label: texts('To', 'သို့'), value: 'toName' }, billAmount),
    receipt_configuration: receipt({ label: texts('To', 'သို့'), value: 'toName' }, billAmount),
  },
)

export const billPages = [findPupil, payFee, payFoundBill, payInvoice]

const policyNumber = field('text', 'policy', texts('Policy number', 'အာမခံ နံပါတ်'), {
  ...required,
  type: 'number',
  maxLength: '8',
  placeHolder: texts('Such as 40001', 'ဥပမာ 40001'),
})

/** The bank checks the policy, then the PIN, and then the OTP. Only the last call pays. */
export const insurance = flow(
  { page_id: 'FLW06', page_title: texts('Insurance', 'အာမခံ') },
  step(
    texts('Insurance', 'အာမခံ'),
    [policyNumber, next],
    rules({ path: 'policy', request: { policy: 'policy' }, onAccepted: goTo(2) }),
  ),
  step(
    texts('Check and pay', 'စစ်ဆေးပြီး ငွေပေးချေပါ'),
    [
      field('label', 'holder', texts('Insured', 'အာမခံထားသူ'), { responseBindFrom: 'response.1.1.data.name' }),
      total('response.1.1.data.amount'),
      pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN')),
      next,
    ],
    rules(
      { path: 'checkpin', request: { transactionPin: 'transactionPin' }, onAccepted: runRule(2) },
      { path: 'generatepaymentotp', request: {}, onAccepted: goTo(3) },
    ),
  ),
  otpStep(
    [
      field('hidden', 'requestTransactionId', texts(''), { responseBindFrom: 'requestTransactionId' }),
      otpField('adapter/v1/resendpaymentotp'),
      field('button', 'pay', texts('Pay', 'ငွေပေးချေမည်')),
    ],
    rules({
      path: 'payinsurance',
      request: {
        policy: 'request.1.policy',
        amount: fromAnswer(1, 1, 'data.amount'),
        transactionPin: 'request.2.transactionPin',
        otp: 'otp',
        transactionId: fromAnswer(2, 2, 'data.transactionId'),
        requestTransactionId: 'requestTransactionId',
      },
      onAccepted: goTo(4),
    }),
  ),
  step(texts('Paid', 'ပေးချေပြီး'), [
    receiptHead(3),
    field('label', 'holder', texts('Insured', 'အာမခံထားသူ'), { responseBindFrom: 'response.1.1.data.name' }),
    total('response.1.1.data.amount', texts('Paid', 'ပေးချေပြီး')),
    homeButton,
  ]),
)
