import { field, required, texts } from '../data/fields.ts'
import { page, row } from './formPages.ts'

/** In degrees. */
export type Point = readonly [latitude: number, longitude: number]

export type Place = Readonly<{
  name: string
  address: string
  phone: string
  category: 'AGENT_CATEGORY' | 'MERCHANT_CATEGORY'
  at: Point
}>

const kind = (value: string, en: string, mm: string, more = {}) => ({ value, label: texts(en, mm), ...more })

/** The map can search for the options of the first field. */
export const nearbyPages = [
  page(
    'NEARB',
    texts('Near me', 'အနီးအနားတွင်'),
    row(
      field('select', 'userType', texts('Kind', 'အမျိုးအစား'), {
        ...required,
        defaultValue: 'AGENT_CATEGORY',
        options: [
          kind('AGENT_CATEGORY', 'Agents', 'ကိုယ်စားလှယ်များ'),
          kind('MERCHANT_CATEGORY', 'Merchants', 'ဆိုင်များ'),
          kind('BRANCH', 'Branches', 'ဘဏ်ခွဲများ', { isDisabled: true }),
        ],
      }),
    ),
  ),
]

/** Where the sample users work. */
export const places: readonly Place[] = [
  {
    name: 'Ma Sandar',
    address: '12 Inya Road, Kamayut',
    phone: '09250000004',
    category: 'AGENT_CATEGORY',
    at: [16.804, 96.15],
  },
  {
    name: 'Golden Tea Shop',
    address: '5 Hledan Street, Kamayut',
    phone: '09250000005',
    category: 'MERCHANT_CATEGORY',
    at: [16.812, 96.15],
  },
]

const COUNT = 2000
/** The angle between two neighbours on a spiral, which spreads them evenly. */
const TURN = Math.PI * (3 - Math.sqrt(5))

/** Agents all over the town, up to about 9 km from its centre. */
export const crowd: readonly Place[] = Array.from({ length: COUNT }, (_, index) => {
  const [reach, angle] = [0.08 * Math.sqrt((index + 1) / COUNT), index * TURN]
  return {
    name: `Agent ${index + 1}`,
    address: 'Yangon',
    phone: `0926${String(index + 1).padStart(7, '0')}`,
    category: 'AGENT_CATEGORY',
    at: [16.8 + reach * Math.cos(angle), 96.15 + reach * Math.sin(angle)],
  }
})
