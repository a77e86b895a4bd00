import type { Kind } from '../data/catalogue.ts'
import { texts } from '../data/fields.ts'
import type { Names } from '../data/fields.ts'

/** For the app alone ("2") or for web pages, too ("0"). */
const section = { enabled: true, isUsed: '0' }

/** The pages that every home screen is made from. */
export const homePages = [
  {
    page_id: 'ZDKWE',
    service: section,
    adsBanner: { enabled: true, isUsed: '2' },
    recentTransaction: section,
    loadNSendMoney: section,
  },
  {
    page_id: '0UC86',
    paramList: { mobile: 'TransactionAmount', amount: 'TransactionType', image: 'Service' },
    apiUrl: 'adapter/v1/viewTransactionHistoryV2',
    noOfRecordDispaly: '10',
    isShow: true,
  },
]

type Way = Readonly<{ screen_name: string; page_id: string }>

const shortcuts = (load: Way, send: Way) => ({
  leftService: { enabled: true, label: texts('Load', 'ငွေဖြည့်'), icon: 'ic_load_white', ...load },
  rightService: { enabled: true, label: texts('Send', 'ငွေလွှဲ'), icon: 'ic_send_white', ...send },
})
const form = (page_id: string): Way => ({ screen_name: 'FormScreenNew', page_id })

const balance = (title: Names) => ({
  enabled: true,
  showUserName: true,
  title: texts(...title),
  pouchExternalId: 'EMONEY',
  balanceFetchUrl: { method: 'POST', URL: 'adapter/v1/getBalance' },
})

/** What stands above the services. */
export const balanceLayouts: Record<Kind, object> = {
  customer: {
    showBalance: balance(['Balance (Ks)', 'လက်ကျန်ငွေ (Ks)']),
    ...shortcuts(form('CARDL'), { screen_name: 'SendMoney', page_id: 'KO4KM' }),
  },
  agent: {
    showBalance: balance(['Float (Ks)', 'လုပ်ငန်းသုံးငွေ (Ks)']),
    showOtherBalances: {
      enabled: true,
      category: [
        { label: texts('Commission (Ks)', 'ကော်မရှင် (Ks)'), pouchExternalId: 'COMMISSION' },
        { label: texts('Points', 'အမှတ်များ'), pouchExternalId: 'POINTS' },
      ],
    },
    ...shortcuts(form('IM8R1'), form('OUOBX')),
  },
  shop: { showBalance: balance(['Balance (Ks)', 'လက်ကျန်ငွေ (Ks)']), ...shortcuts(form('IM8R1'), form('OUOBX')) },
  // They have no wallet of their own.
  staff: { showBalance: { enabled: false, showUserName: true } },
}

const offer = (name: string, title: Names, screen_name: string, userType = '') => ({
  name,
  title: texts(...title),
  screen_name,
  userType,
})
const offers = [
  offer('Top_Up', ['10% back on every top-up', 'ဖုန်းဘေလ်တိုင်းအတွက် ၁၀% ပြန်ရ'], 'FormScreenNew?page_id=TOPUP'),
  offer('Send', ['Send any amount for 20 Ks', 'မည်သည့်ပမာဏမဆို ၂၀ ကျပ်ဖြင့် လွှဲပါ'], 'FormScreenNew?page_id=OUOBX', 'QBHWK'),
  offer('Friends', ['Invite a friend with your code', 'သူငယ်ချင်းကို သင့်ကုဒ်ဖြင့် ဖိတ်ပါ'], 'FormScreenNew?page_id=INVIT'),
]

/** The advertisements of a home screen; customers alone have some. `address` is the bank's own. Their words are drawn. */
export function banners(kind: Kind, address: string) {
  const picture = (name: string) => texts(`${address}/pictures/${name}.png`, `${address}/pictures/${name}_mm.png`)
  return kind === 'customer' ? offers.map(({ name, ...rest }) => ({ ...rest, image: picture(name) })) : []
}

/** What stands round the user's own QR code. */
export const qrLayout = {
  paramList: ['FULL_NAME_IN_ENGLISH', 'UserAccountIdentifier', 'qr_code'].map((key, place) => ({
    key,
    enabled: true,
    isUsed: place % 2 === 0 ? 2 : '0',
    sort_order: place + 1,
  })),
  utilities: { isPrint: { enabled: true }, isShare: true, isDownload: { enabled: true } },
}
