import { field, otpField, pinField, required, texts, withoutDialog } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'

const page = (page_id: string, page_title: Texts, fields: Field[], more: Record<string, unknown> = {}) => ({
  page_id,
  page_title,
  page_field_configuration: fields.map((one) => ({ row: [one] })),
  ...more,
})

const bound = (one: Field, responseBindFrom = one.options.name): Field => ({
  ...one,
  options: { ...one.options, responseBindFrom },
})
const hidden = (name: string) => bound(field('hidden', name, texts('')))
/** The bank recognises a repeated payment or schedule by this id. */
const orderId = hidden('requestTransactionId')
const shown = (name: string, label: Texts, more = {}) => bound(field('label', name, label, more))
const text = (name: string, label: Texts, more = {}) => field('text', name, label, { ...required, ...more })
const save = field('button', 'save', texts('Save', 'သိမ်းမည်'))
const edit = field('button', 'edit', texts('Edit', 'ပြင်ဆင်ရန်'))

/** The page itself contains the message after a success. */
const saved = (custom: Texts) => ({
  receipt_configuration: { header: { title: { onSuccess: { default: false, custom } } } },
})
const directly = (path: string) => ({ page_submit_url: `adapter/v1/${path}`, isDirectSuccessScreen: true })

const nickname = text('name', texts('Nickname', 'အမည်ပြောင်'))
const bankName = texts('Bank', 'ဘဏ်')
const account = texts('Account number', 'စာရင်းနံပါတ်')
const banks = ['Golden Bank', 'River Bank'].map((value) => ({ value, label: value, name: value }))

const accountPages = [
  page(
    'LBN15',
    texts('Link a bank account', 'ဘဏ်စာရင်း ချိတ်ဆက်ရန်'),
    [
      field('select', 'bankName', bankName, {
        ...required,
        options: banks,
        placeHolder: texts('Choose a bank', 'ဘဏ် ရွေးပါ'),
      }),
      text('customerAccountNumber', account, { type: 'number', maxLength: '16' }),
      nickname,
      save,
    ],
    {
      page_submit_configuration: directly('linkaccount'),
      ...saved(texts('The bank account has been added', 'ဘဏ်စာရင်း ချိတ်ဆက်ပြီးပါပြီ')),
    },
  ),
  page('HD9TQ', texts('Bank account', 'ဘဏ်စာရင်း'), [
    shown('bankName', bankName),
    shown('account', account),
    shown('name', texts('Nickname', 'အမည်ပြောင်')),
  ]),
  page('UPKBS', texts('Change the account', 'စာရင်း ပြင်ဆင်ရန်'), [hidden('bankKey'), bound(nickname), save], {
    page_submit_configuration: directly('changeaccount'),
    flow_configuration: { authentication: { isOTP: true } },
    authentication_configuration: {
      generate_url: 'adapter/v1/changeaccountotp',
      verify_url: 'adapter/v1/verifypaymentotp',
      resend_url: 'adapter/v1/resendpaymentotp',
      page_field_configuration: [
        { row: [otpField('adapter/v1/resendpaymentotp')] },
        { row: [field('button', 'submit', texts('Submit', 'တင်သွင်းမည်'))] },
      ],
    },
    ...saved(texts('The bank account has been changed', 'ဘဏ်စာရင်း ပြင်ဆင်ပြီးပါပြီ')),
  }),
]

const meterName = text('name', texts('Name', 'အမည်'))
const meterNumber = texts('Meter number', 'မီတာနံပါတ်')

const meterPages = [
  page(
    'R7HD2',
    texts('Add a meter', 'မီတာ ထည့်ရန်'),
    [text('meterNumber', meterNumber, { type: 'number' }), meterName, save],
    {
      page_submit_configuration: directly('addmeter'),
      ...saved(texts('The meter has been added', 'မီတာ ထည့်ပြီးပါပြီ')),
    },
  ),
  page('VBNDT', texts('Meter', 'မီတာ'), [shown('name', texts('Name', 'အမည်')), shown('meterNumber', meterNumber), edit], {
    page_submit_configuration: { page_submit_on_success_url: 'FormScreenV2' },
  }),
  page('UPBEJ', texts('Change the meter', 'မီတာ ပြင်ဆင်ရန်'), [hidden('meterKey'), bound(meterName), save], {
    page_submit_configuration: {
      ...withoutDialog,
      page_submit_url: 'adapter/v1/changemeter',
      page_submit_on_success_url: '/app/beneficiary/list',
    },
  }),
]

const date = (name: string, label: Texts) =>
  field('datepicker', name, label, { ...required, displayFormat: 'DD MMM YYYY', allowFutureDate: true })
const remark = field('text', 'remark', texts('Remark', 'မှတ်ချက်'))
const startDate = date('startDate', texts('First day', 'ပထမဆုံးနေ့'))
const asDay = { displayAsDate: { enabled: true, format: 'DD MMM YYYY' } }
const endDate = date('endDate', texts('Last day', 'နောက်ဆုံးနေ့'))
const toReminders = {
  ...withoutDialog,
  page_submit_url: 'adapter/v1/reminder',
  page_submit_on_success_url: 'PassbookScreen?page_id=VQZV2',
}

const reminderPages = [
  page('HFKI2', texts('Reminder', 'သတိပေးချက်'), [
    shown('name', texts('Name', 'အမည်')),
    shown('remark', texts('Remark', 'မှတ်ချက်')),
    shown('startDate', texts('First day', 'ပထမဆုံးနေ့'), asDay),
    shown('endDate', texts('Last day', 'နောက်ဆုံးနေ့'), asDay),
  ]),
  page('Z0872', texts('Add a reminder', 'သတိပေးချက် ထည့်ရန်'), [meterName, remark, startDate, endDate, save], {
    page_submit_configuration: toReminders,
  }),
  page(
    'Z0873',
    texts('Change the reminder', 'သတိပေးချက် ပြင်ဆင်ရန်'),
    [hidden('reminderId'), bound(meterName), bound(remark), bound(startDate), bound(endDate), save],
    { page_submit_configuration: toReminders },
  ),
]

const scheduleName = text('name', texts('Name', 'အမည်'), { placeHolder: texts('Such as "Rent"', 'ဥပမာ "အိမ်ငှားခ"') })
const payment = field('transaction-details', 'trnDetails', texts('Payment', 'ငွေပေးချေမှု'))

const schedulePages = [
  page('HFKIJ', texts('Scheduled payment', 'စီစဉ်ထားသော ငွေပေးချေမှု'), [
    field('label', 'name', texts('Name', 'အမည်')),
    field('label', 'occurrence', texts('Repeats', 'အကြိမ်')),
    field('label', 'startDate', texts('First day', 'ပထမဆုံးနေ့')),
    field('label', 'endDate', texts('Last day', 'နောက်ဆုံးနေ့')),
    payment,
    edit,
  ]),
  page(
    'Z087H',
    texts('Schedule', 'စီစဉ်ရန်'),
    [payment, scheduleName, field('occurrence', 'scheduleTransaction', texts('Repeats', 'အကြိမ်')), orderId, save],
    {
      page_submit_configuration: {
        ...withoutDialog,
        page_submit_url: 'service/scheduleTransaction',
        page_submit_on_success_url: 'app/schedule',
      },
    },
  ),
]

const asking = [hidden('requestId'), shown('toName', texts('Asked by', 'တောင်းခံသူ'))]
const amount = shown('amount', texts('Amount', 'ပမာဏ'), { showCurrency: true, isNumberFormat: { enabled: true } })

const requestPages = [
  page(
    '16II6',
    texts('Pay the request', 'တောင်းခံမှုကို ပေးချေရန်'),
    [
      ...asking,
      amount,
      hidden('amount'),
      orderId,
      pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN')),
      field('button', 'pay', texts('Pay', 'ပေးချေမည်')),
    ],
    {
      page_submit_configuration: directly('payrequest'),
      ...saved(texts('The request is paid', 'တောင်းခံမှုကို ပေးချေပြီးပါပြီ')),
    },
  ),
  page(
    'B23DX',
    texts('Refuse the request', 'တောင်းခံမှုကို ငြင်းပယ်ရန်'),
    [
      ...asking,
      amount,
      field('text', 'remarks', texts('Reason', 'အကြောင်းပြချက်')),
      field('button', 'refuse', texts('Refuse', 'ငြင်းပယ်မည်')),
    ],
    {
      page_submit_configuration: directly('refuserequest'),
      ...saved(texts('The request is refused', 'တောင်းခံမှုကို ငြင်းပယ်ပြီးပါပြီ')),
    },
  ),
]

/** The details of a request for money, and its actions. */
const requestDetail = {
  page_id: 'REQ4W',
  view_configuration: {
    field_configuration: {
      id: 'requestId',
      serviceName: 'requestType',
      amount: 'amount',
      timeCreated: 'CreatedDate',
      status: 'status',
      actionOwner: 'actionOwner',
      to: 'toUserIdentifier',
      toName: 'toName',
      toWalletId: 'toWalletId',
    },
    action_configuration: [
      { label: texts('Approve', 'အတည်ပြုမည်'), screenName: 'FormScreenNew?page_id=16II6', isDisabled: false },
      { label: texts('Reject', 'ငြင်းပယ်မည်'), screenName: 'FormScreenNew?page_id=B23DX', isDisabled: false },
    ],
  },
}

/** Pages on which users view, add and change their saved records. */
export const savedPages = [
  ...accountPages,
  ...meterPages,
  ...reminderPages,
  ...schedulePages,
  ...requestPages,
  requestDetail,
]
