import {
  confirmation,
  next,
  onPage,
  page,
  pin,
  purchaseReceipt,
  submitTo,
  sums,
  voucherReceipt,
} from './paymentPages.ts'
import { field, required, texts } from '../data/fields.ts'
import type { Texts } from '../data/fields.ts'

type Category = Readonly<{
  id: number
  parentId: number
  /** 2 is the catalogue of television. */
  serviceType?: number
  categoryName: Texts | string
  externalId: string
  serviceId?: string
  roundIcon?: string
  grayIcon?: string
  whiteIcon?: string
  logoIcon?: string
}>

const draw = (letters: string, color: string, background: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><circle cx="50" cy="50" r="48" fill="${background}"/>` +
      `<text x="50" y="64" font-family="sans-serif" font-size="40" font-weight="bold" text-anchor="middle" fill="${color}">${letters}</text></svg>`,
  )}`

/** A company's logo in its colour, in grey, and for a dark background. */
const marks = (letters: string, colour: string) => ({
  roundIcon: draw(letters, '#fff', colour),
  logoIcon: draw(letters, '#fff', colour),
  grayIcon: draw(letters, '#fff', '#9a9a9a'),
  whiteIcon: draw(letters, '#333', '#fff'),
})

/** Three levels: types of goods, their companies, and what each company sells. */
export const categories: readonly Category[] = [
  { id: 1, parentId: 0, categoryName: texts('Games', 'ဂိမ်းများ'), externalId: 'GAMES', roundIcon: 'ic_game_ca' },
  {
    id: 2,
    parentId: 0,
    categoryName: texts('Films and music', 'ရုပ်ရှင်နှင့် ဂီတ'),
    externalId: 'FILMS',
    roundIcon: 'ic_entertainment_ca',
  },
  { id: 3, parentId: 0, categoryName: texts('Shops', 'ဆိုင်များ'), externalId: 'SHOPS', roundIcon: 'ic_shopping_ca' },
  {
    id: 11,
    parentId: 1,
    categoryName: texts('Chinlone Star', 'ခြင်းလုံးကြယ်'),
    externalId: 'CHINLONE',
    serviceId: 'EVOUCHER_SALES',
    ...marks('CS', '#00695c'),
  },
  {
    id: 12,
    parentId: 1,
    categoryName: texts('River Race', 'မြစ်ပြိုင်ပွဲ'),
    externalId: 'RIVER',
    serviceId: 'EVOUCHER_SALES',
    ...marks('RR', '#1565c0'),
  },
  {
    id: 21,
    parentId: 2,
    categoryName: texts('Evening Films', 'ညနေ ရုပ်ရှင်'),
    externalId: 'EVENING',
    serviceId: 'EVOUCHER_SALES',
    ...marks('EF', '#6a1b9a'),
  },
  { id: 111, parentId: 11, categoryName: texts('Coins', 'ဒင်္ဂါးများ'), externalId: 'CHINLONE_COINS' },
  { id: 112, parentId: 11, categoryName: texts('Season pass', 'ရာသီလက်မှတ်'), externalId: 'CHINLONE_PASS' },
  { id: 121, parentId: 12, categoryName: texts('Boats', 'လှေများ'), externalId: 'RIVER_BOATS' },
  { id: 211, parentId: 21, categoryName: texts('Gift card', 'လက်ဆောင်ကတ်'), externalId: 'EVENING_GIFT' },

  {
    id: 51,
    parentId: 0,
    serviceType: 2,
    categoryName: 'Golden Channel',
    externalId: 'GOLDEN',
    serviceId: 'TV_SUBSCRIPTION',
    ...marks('GC', '#b26a00'),
  },
  { id: 511, parentId: 51, serviceType: 2, categoryName: texts('Package', 'အစီအစဉ်'), externalId: 'GOLDEN_PACKAGE' },
  { id: 512, parentId: 51, serviceType: 2, categoryName: texts('Device offer', 'စက်'), externalId: 'GOLDEN_DEVICE' },
]

const product = (name: Texts, ProductAmount: string, ExternalId: string) => ({ name, ProductAmount, ExternalId })

/** By category. */
export const products: Readonly<Record<string, readonly ReturnType<typeof product>[]>> = {
  CHINLONE_COINS: [
    product(texts('1,000 Ks'), '1000.00', 'COINS_1000'),
    product(texts('500 Ks'), '500.00', 'COINS_500'),
    product(texts('10,000 Ks'), '10000.00', 'COINS_10000'),
  ],
  CHINLONE_PASS: [
    product(
      texts('Season pass with all costumes and a place in the final', 'ဝတ်စုံအားလုံးနှင့် ဗိုလ်လုပွဲ နေရာ ပါဝင်သော ရာသီလက်မှတ်'),
      '8000.00',
      'PASS',
    ),
  ],
  EVENING_GIFT: [
    product(texts('3,000 Ks'), '3000.00', 'GIFT_3000'),
    product(texts('5,000 Ks'), '5000.00', 'GIFT_5000'),
  ],
  GOLDEN_PACKAGE: [
    product(texts('30 days', 'ရက် ၃၀'), '12500.00', 'TV_30'),
    product(texts('7 days', '၇ ရက်'), '3500.00', 'TV_7'),
  ],
  GOLDEN_DEVICE: [product(texts('Receiver', 'တီဗွီ ဖမ်းစက်'), '45000.00', 'TV_BOX')],
}

export const findProduct = (id: unknown) =>
  Object.values(products)
    .flat()
    .find(({ ExternalId }) => ExternalId === id)

const bound = (name: string, label: Texts, responseBindFrom: string) =>
  field('text', name, label, { isDisabled: true, responseBindFrom })
const productId = field('hidden', 'productId', texts(''), { responseBindFrom: 'ExternalId' })
const goods = bound('product', texts('Product', 'ကုန်ပစ္စည်း'), 'Name')
const price = bound('amount', texts('Price (Ks)', 'ဈေးနှုန်း (ကျပ်)'), 'ProductAmount')
const total = bound('withFee', texts('With fee (Ks)', 'ဝန်ဆောင်ခ အပါအဝင် (ကျပ်)'), 'ProductAmountWithFee')
const card = field('text', 'cardNumber', texts('Card number', 'ကတ်နံပါတ်'), { ...required, type: 'number' })

const what = { label: texts('Product', 'ကုန်ပစ္စည်း'), value: 'product' }
const sale = {
  isBalanceCheck: true,
  page_submit_configuration: submitTo('buy'),
  flow_configuration: onPage,
  confirm_configuration: confirmation(what, ...sums),
  receipt_configuration: purchaseReceipt(what, ...sums),
}

/** Pages on which users buy a chosen product. */
export const voucherPages = [
  page('DF8JP', texts('Buy voucher', 'ဘောက်ချာ ဝယ်မည်'), [productId, goods, price, total, pin, next], {
    ...sale,
    receipt_configuration: voucherReceipt(what, ...sums),
  }),
  page('R21M3', texts('TV package', 'တီဗွီ အစီအစဉ်'), [productId, goods, price, card, pin, next], sale),
  page('CBOP2', texts('TV device', 'တီဗွီ စက်'), [productId, goods, price, pin, next], sale),
]
