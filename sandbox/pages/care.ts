import { field, required, texts } from '../data/fields.ts'
import { page, row } from './formPages.ts'
import { next } from './paymentPages.ts'

const level = (value: string, en: string, mm: string) => ({ value, label: texts(en, mm) })

/** Agents and staff find their customers here. */
const users = {
  page_id: 'USERS',
  page_title: texts('My customers', 'ကျွန်ုပ်၏ ဖောက်သည်များ'),
  report_configuration: {
    url: 'adapter/v1/managedusers',
    filter: {
      serviceFilter: true,
      customFilter: true,
      customFields: [
        row(
          field('select', 'kycLevel', texts('KYC level', 'KYC အဆင့်'), {
            options: [level('HKYC', 'Verified', 'အတည်ပြုပြီး'), level('LKYC', 'Basic', 'အခြေခံ')],
          }),
        ),
      ],
    },
    action: { view: { enabled: true, screen_name: 'ProfileDetailScreen', transaction_page_id: 'XLMQN' } },
    field_configuration: [
      { label: texts('Name', 'အမည်'), value: 'Name', isHighLight: true },
      {
        label: texts('KYC level', 'KYC အဆင့်'),
        value: 'KycLevel',
        mapping: [
          { key: 'HKYC', label: texts('Verified', 'အတည်ပြုပြီး') },
          { key: 'LKYC', label: texts('Basic', 'အခြေခံ') },
        ],
      },
      { label: texts('Mobile number', 'ဖုန်းနံပါတ်'), value: 'UserAccountIdentifier' },
    ],
  },
}

const agents = {
  page_id: '379M8',
  page_title: texts('Agents near by', 'အနီးရှိ ကိုယ်စားလှယ်များ'),
  extraHeaderLinks: {
    enabled: true,
    linkConfig: [
      { label: texts('Map', 'မြေပုံ'), icon: 'IC_MY_LOCATION', screenName: 'NearbyBusinnessMapScreen?page_id=NEARB' },
    ],
  },
  report_configuration: {
    url: 'adapter/v1/agentsbydistance',
    filter: {
      customFields: [row(field('hidden', 'location', texts(''), { responseBindFrom: 'geoLocation' }))],
    },
    field_configuration: [
      { label: texts('Name', 'အမည်'), value: 'Name', isHighLight: true },
      {
        label: texts('Distance', 'အကွာအဝေး'),
        value: 'Distance',
        distanceCalculate: true,
        distanceConvertTo: 'KILOMETER',
        distanceUnit: 'km',
      },
      { label: texts('Mobile number', 'ဖုန်းနံပါတ်'), value: 'UserAccountIdentifier' },
      {
        value: 'IsOpen',
        mapping: [
          { key: true, label: texts('Open', 'ဖွင့်ထားသည်') },
          { key: false, label: texts('Closed', 'ပိတ်ထားသည်') },
        ],
        isTag: { enabled: true, color: '#455a64' },
      },
    ],
  },
}

export const carePages = [users, agents]

const billCheck = (page_id: string, more = {}) => ({
  ...page(
    page_id,
    texts('Find a bill', 'ဘေလ် ရှာရန်'),
    row(
      field('text', 'billNumber', texts('Bill number', 'ဘေလ်နံပါတ်'), {
        ...required,
        type: 'number',
        placeHolder: texts('Such as 12345678', 'ဥပမာ 12345678'),
      }),
    ),
    row(next),
  ),
  page_description: texts('The bank asks the company what is due.', 'ဘဏ်က ပေးဆောင်ရန် ငွေပမာဏကို ကုမ္ပဏီထံ မေးမြန်းပေးပါသည်။'),
  page_submit_configuration: {
    page_submit_url: 'adapter/v1/billinquiry',
    page_submit_on_mobile_success_url: 'FormScreenNew?page_id=BILLF',
    forward_request: {
      enabled: true,
      request: [
        { key: 'billNumber', value: 'billNumber' },
        { key: 'amount', value: 'data.billAmount', isFromResponse: true },
      ],
    },
  },
  ...more,
})

/** Pages that look up a bill before its payment. On the second, agents and staff can search for a customer. */
export const checkPages = [billCheck('BILLQ'), billCheck('BILLC', { allowFilter: { enabled: true, page_id: 'USERS' } })]
