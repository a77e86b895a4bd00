import { texts } from '../data/fields.ts'
import type { Texts } from '../data/fields.ts'

/** One of the bank's plastic cards. */
export type Card = {
  number: string
  /** In hundredths. */
  balance: number
  /** Phone number of the user whose wallet it is linked to. */
  owner?: string
}

export const firstCards: readonly Card[] = [
  { number: '950012345601', balance: 35_000_00, owner: '09250000001' },
  { number: '950012345602', balance: 18_250_00 },
]

const service = (title: Texts, icon: string, screen_name: string, page_id = '') => ({
  title,
  icon,
  screen_name,
  page_id,
  enabled: true,
})

/** These icons take the theme's colours, since the apps of customers and agents share this page. */
const services = [
  service(texts('Card payments', 'ကတ် ပေးချေမှုများ'), 'moon-tavcard', 'PassbookScreen', 'BBR02'),
  service(texts('Statement', 'စာရင်းရှင်းတမ်း'), 'moon-statement-inquiry', 'PassbookScreen', 'X76U2'),
  service(texts('Load from card', 'ကတ်မှ ငွေဖြည့်'), 'moon-load-compound-path', 'FormScreenNew', 'CARDL'),
  service(texts('Near me', 'အနီးအနား'), 'ic_marker_merchant', 'NearbyBusinnessMapScreen', 'NEARB'),
  service(texts('Send money', 'ငွေလွှဲ'), 'moon-p2p-transfer', 'FormScreenNew', 'OUOBX'),
  service(texts('Pay bill', 'ဘေလ်ဆောင်'), 'moon-bill-payment', 'FormScreenNew', 'BILLS'),
  service(texts('Top-up', 'ဖုန်းဘေလ်'), 'moon-mobile-top-up', 'FormScreenNew', 'TOPUP'),
  service(texts('History', 'မှတ်တမ်း'), 'ic_bank_passbook', 'PassbookScreen', 'CARDH'),
]

/** The page with the user's card. */
export const cardPage = {
  page_id: 'SAD6E',
  page_title: texts('My card', 'ကျွန်ုပ်၏ ကတ်'),
  cardConfig: {
    enabled: true,
    showLogo: { enabled: true, default: true },
    displayFields: [
      { title: texts('Card number', 'ကတ်နံပါတ်'), value: 'CardNumber' },
      { title: texts('Name', 'အမည်'), value: 'CardHolder' },
    ],
  },
  cardFetchUrl: { URL: 'adapter/v1/cardlist', method: 'POST' },
  viewBalance: {
    enabled: true,
    position: 'center',
    isDirectShow: true,
    showCurrency: true,
    currencyPosition: 'postfix',
    title: texts('Card balance', 'ကတ် လက်ကျန်ငွေ'),
    balanceFetchUrl: { URL: 'adapter/v1/cardbalance', method: 'POST' },
  },
  noRecord: {
    image: { enabled: true, default: true },
    message: texts('You have no card in the app yet', 'အက်ပ်တွင် ကတ် မရှိသေးပါ'),
  },
  action: {
    add: {
      enabled: true,
      label: texts('Add my card', 'ကျွန်ုပ်၏ ကတ် ထည့်မည်'),
      screen_name: 'PairTavcardScreen',
    },
  },
  tavcardService: {
    title: texts('Card services', 'ကတ် ဝန်ဆောင်မှုများ'),
    columns: 3,
    dataList: services,
    isMoreDetails: { ...service(texts('Search', 'ရှာဖွေ'), 'SEARCH_ICON', 'SearchScreen'), visibility: true },
  },
  serviceCategory: [{ title: texts('Card services', 'ကတ် ဝန်ဆောင်မှုများ'), enabled: true, columns: 3, dataList: services }],
}
