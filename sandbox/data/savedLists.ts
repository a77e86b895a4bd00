import { texts } from './fields.ts'
import type { Texts } from './fields.ts'

/** One line in a row of a list. */
const line = (label: Texts, value: string, more = {}) => ({ label, value, ...more })

const codeTo = (generate_url: string) => ({ authentication_configuration: { generate_url } })

const accounts = {
  page_id: '8A6IT',
  page_title: texts('Bank accounts', 'ဘဏ်စာရင်းများ'),
  report_configuration: {
    url: 'adapter/v1/bankaccounts',
    access_response: { enabled: true, response_param: 'data.accounts', valueAsKey: 'bankName' },
    action: {
      view: { enabled: true, page_id: 'HD9TQ' },
      edit: { enabled: true, page_id: 'UPKBS' },
      delete: { enabled: true, ...codeTo('adapter/v1/unlinkaccountotp') },
      add: { enabled: true, page_id: 'LBN15' },
    },
    field_configuration: [
      line(texts('Bank', 'ဘဏ်'), 'bankName', { icon: 'ic_bank_passbook', isHighLight: true }),
      line(texts('Account', 'စာရင်းနံပါတ်'), 'account'),
      line(texts('Nickname', 'အမည်ပြောင်'), 'name'),
    ],
    noRecord: {
      message: texts('You have linked no account yet', 'ချိတ်ဆက်ထားသော စာရင်း မရှိသေးပါ'),
      image: { default: true },
    },
  },
}

const meters = {
  page_id: 'NK8O',
  page_title: texts('Meters', 'မီတာများ'),
  report_configuration: {
    url: 'adapter/v1/meters',
    action: { add: { enabled: true, page_id: 'R7HD2', title: texts('Add a meter', 'မီတာ ထည့်ရန်') } },
    field_configuration: [
      line(texts('Name', 'အမည်'), 'name', { icon: 'moon-bill-payment', isHighLight: true }),
      line(texts('Meter', 'မီတာ'), 'meterNumber'),
    ],
    noRecord: { message: texts('You have saved no meter yet', 'သိမ်းထားသော မီတာ မရှိသေးပါ'), image: { default: true } },
  },
}

const reminders = {
  page_id: 'VQZV2',
  page_title: texts('Reminders', 'သတိပေးချက်များ'),
  report_configuration: {
    url: 'adapter/v1/reminders',
    filter: { isDialogue: true },
    action: {
      view: { enabled: true, page_id: 'HFKI2', screen_name: 'FormScreenV2' },
      edit: { enabled: true, page_id: 'Z0873', screen_name: 'FormScreenV2' },
      delete: { enabled: true, url: 'adapter/v1/reminder/', isConfimDialogue: { enabled: true, default: true } },
      add: {
        enabled: true,
        page_id: 'Z0872',
        screen_name: 'FormScreenV2',
        title: texts('Add a reminder', 'သတိပေးချက် ထည့်ရန်'),
      },
    },
    field_configuration: {
      id: 'reminderId',
      name: 'name',
      type: 'kinds',
      remark: 'remark',
      startDate: 'startDate',
      endDate: 'endDate',
    },
  },
}

const schedules = {
  page_id: 'VQZV1',
  page_title: texts('Scheduled payments', 'စီစဉ်ထားသော ငွေပေးချေမှုများ'),
  report_configuration: {
    url: 'service/schedules/',
    field_configuration: {
      name: 'name',
      amount: 'amount',
      transactionDetail: 'trnDetails',
      occurrenceDetail: 'scheduleTransaction',
    },
    noRecord: {
      message: texts('Pay somebody, and have it repeated from the receipt', 'ငွေပေးချေပြီး ဖြတ်ပိုင်းမှ စီစဉ်နိုင်သည်'),
      image: { default: true },
    },
  },
}

/** A press on an invoice opens its payment. */
const invoices = {
  page_id: 'INVOI',
  page_title: texts('Invoices', 'ငွေတောင်းခံလွှာများ'),
  report_configuration: {
    url: 'adapter/v1/invoices',
    filter: { isDialogue: true },
    action: { view: { enabled: true, page_id: 'INVPY', screen_name: 'FormScreenNew' } },
    field_configuration: {
      id: 'invoiceNumber',
      header: 'date',
      timeCreated: 'date',
      serviceName: 'toName',
      amount: 'amount',
      statusImage: 'status',
    },
  },
}

const requests = (page_id: string, page_title: Texts, path: string, action?: object) => ({
  page_id,
  page_title,
  report_configuration: {
    url: `adapter/v1/${path}`,
    filter: { isDialogue: true },
    action,
    field_configuration: {
      id: 'requestId',
      header: 'CreatedDate',
      status: 'status',
      amount: 'amount',
      actionOwner: 'actionOwner',
      toName: 'toName',
      toUserIdentifier: 'toUserIdentifier',
      requestType: 'requestType',
    },
  },
})

/** Lists of the users' saved records. */
export const savedLists = [
  accounts,
  meters,
  reminders,
  schedules,
  invoices,
  requests('QXEQD', texts('Requests for money', 'ငွေတောင်းခံမှုများ'), 'moneyrequests', {
    view: { enabled: true, page_id: 'REQ4W', screen_name: 'TransactionDetailViewScreen' },
  }),
  requests('ROCU4', texts('Waiting', 'စောင့်ဆိုင်းဆဲ'), 'waitingkyc'),
  requests('FR5O5', texts('Approved', 'အတည်ပြုပြီး'), 'approvedkyc'),
]
