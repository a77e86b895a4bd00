import { texts } from '../data/fields.ts'
import type { Names } from '../data/fields.ts'
import { savedLists } from '../data/savedLists.ts'
import { services } from '../data/services.ts'
import type { Colours } from '../data/services.ts'

const option = (value: string | number, names: Names) => ({ value, label: texts(...names), enabled: true })

const durations = {
  categoryType: 1,
  categoryName: texts('Duration', 'ကာလ'),
  options: [
    // With this filter, the app opens the passbook of a customer.
    option(5, ['Last 5 payments', 'နောက်ဆုံး ငွေပေးချေမှု ၅']),
    option('Last30Transaction', ['Last 30 payments', 'နောက်ဆုံး ငွေပေးချေမှု ၃၀']),
    option('LastWeek', ['Last week', 'ပြီးခဲ့သော အပတ်']),
    option('ThisMonth', ['This month', 'ဤလ']),
    option('LastMonth', ['Last month', 'ပြီးခဲ့သော လ']),
    option('Last3Months', ['Last 3 months', 'ပြီးခဲ့သော ၃ လ']),
    option('Last6Months', ['Last 6 months', 'ပြီးခဲ့သော ၆ လ']),
    option('CustomDate', ['Custom date', 'ရက်စွဲ ရွေးရန်']),
  ],
}

const statuses = {
  categoryType: 2,
  categoryName: texts('Status', 'အခြေအနေ'),
  options: [
    option(1, ['Success', 'အောင်မြင်']),
    option(2, ['Failed', 'မအောင်မြင်']),
    option(0, ['Pending', 'ဆိုင်းငံ့']),
    option(3, ['Reversed', 'ပြန်လှန်']),
    option(4, ['Cancelled', 'ပြန်ဆုတ်']),
  ],
}

const filterByService = (colours: Colours) => ({
  categoryType: 3,
  categoryName: texts('Service', 'ဝန်ဆောင်မှု'),
  options: Object.entries(services).map(([value, { name, icons }]) => ({
    value,
    label: name,
    // The list shows it beside each payment.
    image: icons[colours],
    enabled: true,
    // Customers have cash-ins in their lists, but can't filter by them.
    ...(value === 'CASH_IN' && { userType: ['MI54S'] }),
  })),
})

const column = (names: Names, value: string) => ({ label: texts(...names), value })
const columns = [
  column(['Transaction', 'မှတ်တမ်း'], 'TransactionId'),
  column(['Date', 'ရက်စွဲ'], 'TransactionDate'),
  column(['Details', 'အကြောင်းအရာ'], 'Service'),
  column(['Unit', 'ယူနစ်'], 'Unit'),
  column(['Type', 'အမျိုးအစား'], 'TransactionType'),
  column(['Amount', 'ငွေပမာဏ'], 'TransactionAmount'),
  column(['Status', 'အခြေအနေ'], 'TransactionStatus'),
]
const format = { enabled: true, default: true }

/** How a list can be exported. */
const utilities = {
  position: 'bottom',
  isPrint: true,
  isShare: true,
  isDownload: {
    enabled: true,
    options: { isCSV: format, isImage: format },
    setExportFileColumn: true,
    exportFileColumn: columns,
  },
}

const ofRow = {
  id: 'TransactionId',
  header: 'TransactionDate',
  timeCreated: 'TransactionDate',
  serviceName: 'Service',
  amount: 'TransactionAmount',
  transactionType: 'TransactionType',
}

/** The passbook, and pages like it. */
const passbooks = (colours: Colours) => {
  const passbook = {
    page_id: 'XLMQN',
    page_title: texts('Passbook', 'စာရင်းစာအုပ်'),
    utilities,
    report_configuration: {
      filter: {
        isDialogue: true,
        durationFilter: true,
        statusFilter: true,
        category: [durations, statuses, filterByService(colours)],
      },
      action: { view: { enabled: true, page_id: 'TRN4W', screen_name: 'TransactionDetailViewScreen' } },
      field_configuration: { ...ofRow, statusImage: 'TransactionStatus', balance: 'ClosingBalanceInMajor' },
    },
  }
  /** The payments that make up an amount on the spending page. */
  const spendings = { ...passbook, page_id: 'FIKIQ' }
  /** The payments of linked bank accounts. */
  const accountPayments = {
    ...passbook,
    page_id: 'JP6DG',
    page_title: texts('Payments by account', 'စာရင်းဖြင့် ပေးချေမှုများ'),
  }
  return [passbook, spendings, accountPayments]
}

const favourites = {
  page_id: '8ADSB',
  page_title: texts('Favourites', 'အနှစ်သက်ဆုံးများ'),
  report_configuration: {
    url: 'adapter/v1/favourites',
    filter: { isDialogue: true },
    action: {
      delete: { enabled: true, url: 'adapter/v1/favourite/', isConfimDialogue: { enabled: true, default: true } },
    },
    field_configuration: {
      id: 'FavouriteId',
      timeCreated: 'CreatedDate',
      serviceName: 'Service',
      to: 'ToName',
      amount: 'Amount',
      statusImage: 'TransactionStatus',
    },
  },
}

/** A list of one type of payments. `view` is the page for a single payment. */
const paymentList = (page_id: string, title: Names, path: string, view: string, more = {}) => ({
  page_id,
  page_title: texts(...title),
  utilities,
  report_configuration: {
    url: `adapter/v1/${path}`,
    filter: { isDialogue: true, durationFilter: true, category: [durations] },
    action: { view: { enabled: true, page_id: view, screen_name: 'TransactionDetailScreen' } },
    field_configuration: { ...ofRow, ...more },
  },
})
const cardPayments = paymentList('BBR02', ['Card payments', 'ကတ်ဖြင့် ပေးချေမှုများ'], 'cardpayments', 'TRNCD')
const shopPayments = paymentList('SHOPP', ['Shop payments', 'ဆိုင် ငွေပေးချေမှု'], 'shoppayments', 'TRNSP', {
  statusImage: 'TransactionStatus',
})

const cardStatement = {
  page_id: 'X76U2',
  page_title: texts('Card statement', 'ကတ် စာရင်းရှင်းတမ်း'),
  utilities,
  report_configuration: {
    url: 'adapter/v1/cardstatement',
    filter: {
      customFilter: true,
      customFields: [
        {
          row: [
            {
              input_type: 'datepicker',
              options: {
                name: 'statementDate',
                label: texts('Month', 'လ'),
                placeHolder: texts('Choose a month', 'လ ရွေးပါ'),
                type: 'monthYear',
                required: true,
              },
            },
          ],
        },
      ],
    },
    field_configuration: ofRow,
  },
}

/** A list without a type: each row has its own heading, and an amount with its sign. */
const cardHistory = {
  page_id: 'CARDH',
  page_title: texts('Card history', 'ကတ် မှတ်တမ်း'),
  utilities,
  report_configuration: {
    url: 'adapter/v1/cardhistory',
    filter: { isDialogue: true, durationFilter: true, category: [durations] },
    field_configuration: {
      id: 'TransactionId',
      timeCreated: 'TransactionDate',
      heading: 'Shop',
      trnAmount: 'Change',
      balance: 'ClosingBalanceInMajor',
      status: 'State',
    },
  },
}

const notifications = {
  page_id: 'MEN27',
  page_title: texts('Alerts', 'အသိပေးချက်များ'),
  report_configuration: {
    url: 'adapter/v1/getnotificationlist',
    filter: { isDialogue: true },
    field_configuration: {
      id: 'VendorTransactionDetailId',
      header: 'CreatedDate',
      timeCreated: 'CreatedDate',
      heading: 'Message',
      description: 'Description',
    },
  },
}

/** Pages that list records. */
export const reportPages = (colours: Colours) => [
  ...passbooks(colours),
  favourites,
  cardPayments,
  shopPayments,
  cardStatement,
  cardHistory,
  notifications,
  ...savedLists,
]

const receipt = {
  page_id: 'TRN4W',
  utilities: { ...utilities, isDownload: true },
  view_configuration: {
    field_configuration: {
      id: 'TransactionId',
      serviceName: 'Service',
      amount: 'FromAmountInMajor',
      fee: 'fee',
      discount: 'discount',
      commission: 'commission',
      timeCreated: 'TransactionDate',
      status: 'TransactionStatus',
      referenceNumber: 'ReferenceNumber',
      remarks: 'Remarks',
      from: 'FromUserIdentifier',
      fromName: 'FromName',
      fromWalletId: 'FromWalletId',
      to: 'ToUserIdentifier',
      toName: 'ToName',
      toWalletId: 'ToWalletId',
    },
  },
}

const LOADED = 'loadResponse.data.TransactionHistoryList'
const row = 'responseBindFromObject'

const label = (name: string, names: Names, responseBindFrom: string, more = {}) => ({
  row: [{ input_type: 'label', options: { name, label: texts(...names), responseBindFrom, ...more } }],
})
const money = { isNumberFormat: { enabled: true }, showCurrency: true }

/** The page of one payment. It first shows the list's values, if `known` is their path, then those of the bank's answer. */
const onePayment = (page_id: string, title: Names, path: string, footer_configuration: object, known = row) => ({
  page_id,
  page_title: texts(...title),
  onLoadAPICall: {
    enabled: true,
    config: {
      url: `adapter/v1/${path}`,
      method: 'POST',
      request: [
        { key: 'userIdentifier', value: '' },
        { key: 'TransactionId', value: `${row}.TransactionId` },
      ],
    },
  },
  header_configuration: {
    enabled: true,
    classname: 'card mx-20 mt-10',
    displayTitle: { enabled: true, bindBasedOn: `${known}.Service`, bindBasedOnCondition: { enabled: false } },
    fieldConfiguration: [label('amount', ['Amount', 'ငွေပမာဏ'], `${known}.TransactionAmount`, money)],
  },
  body_configuration: {
    displayStatus: {
      enabled: true,
      position: 'middle',
      keyParam: `${LOADED}.EMONEY.TransactionStatus`,
      statusList: [
        { keyValue: 'Success', value: texts('Paid', 'ပေးချေပြီး'), classname: 'transaction-detail-success-badge' },
        {
          keyValue: 'Reversed',
          value: texts('Given back', 'ပြန်အမ်းပြီး'),
          classname: 'transaction-detail-accent-badge',
        },
      ],
    },
    from: {
      enabled: true,
      fieldConfiguration: [label('from', ['From', 'မှ'], `${LOADED}.EMONEY.FromName`)],
    },
    to: {
      enabled: true,
      fieldConfiguration: [
        label('to', ['To', 'သို့'], `${LOADED}.EMONEY.ToName`),
        label('fee', ['Fee', 'ဝန်ဆောင်ခ'], `${LOADED}.FEES.FromAmountInMajor`, money),
      ],
    },
  },
  footer_configuration,
})
const files = { ...utilities, isDownload: true }
const cardPayment = onePayment('TRNCD', ['Card payment', 'ကတ်ဖြင့် ပေးချေမှု'], 'cardpayment', {
  enabled: false,
  buttons: [],
  utilities: files,
})
/** The shop can give the money back. */
const shopPayment = onePayment('TRNSP', ['Shop payment', 'ဆိုင် ငွေပေးချေမှု'], 'shoppayment', {
  enabled: true,
  fieldConfiguration: [{ row: [{ input_type: 'utilities', options: { name: 'files', isShare: true } }] }],
})
/** Messages open it. They bring only the payment's id. */
const payment = onePayment(
  'TRNMS',
  ['Payment', 'ငွေပေးချေမှု'],
  'shoppayment',
  { enabled: false, buttons: [], utilities: files },
  `${LOADED}.EMONEY`,
)

/** Pages of one record. */
export const recordPages = [receipt, cardPayment, shopPayment, payment]
