import type { Kind } from '../data/catalogue.ts'
import { texts } from '../data/fields.ts'
import type { Names } from '../data/fields.ts'

/** For the app only ("2"), or also for the website ("0"). */
const section = { enabled: true, isUsed: '0' }

/** The sections of home. The bank's staff have no wallet, and so no payments. */
export const homeSections = (isStaff: boolean) => ({
  page_id: 'ZDKWE',
  service: section,
  adsBanner: { enabled: true, isUsed: '2' },
  recentTransaction: { ...section, enabled: !isStaff },
  loadNSendMoney: section,
})

/** The pages that every home screen is made from. */
export const homePages = [
  {
    page_id: '0UC86',
    paramList: { mobile: 'TransactionAmount', amount: 'TransactionType', image: 'Service' },
    apiUrl: 'adapter/v1/recenttransactions',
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

/** The section above the services. */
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
  // The bank's staff have no wallet.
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

/** The advertisements, which only customers see. Each language has its own pictures, since they contain text. */
export function banners(kind: Kind, address: string) {
  const picture = (name: string) => texts(`${address}/pictures/${name}.png`, `${address}/pictures/${name}_mm.png`)
  return kind === 'customer' ? offers.map(({ name, ...rest }) => ({ ...rest, image: picture(name) })) : []
}

/** The texts and buttons around the user's own QR code. */
export const qrLayout = {
  paramList: ['FULL_NAME_IN_ENGLISH', 'UserAccountIdentifier', 'qr_code'].map((key, index) => ({
    key,
    enabled: true,
    isUsed: index % 2 === 0 ? 2 : '0',
    sort_order: index + 1,
  })),
  utilities: { isPrint: { enabled: true }, isShare: true, isDownload: { enabled: true } },
}
