import type { Wallet } from './ledger.ts'
import { unexpected } from './refusal.ts'

export type User = {
  /** Mobile number, which is also the login name. */
  phone: string
  name: string
  category: 'CUSTOMER_CATEGORY' | 'AGENT_CATEGORY' | 'MERCHANT_CATEGORY' | 'CSR_CATEGORY'
  kycLevel: 'HKYC' | 'LKYC'
  active: boolean
  language: string
  /** What the user types to log in. */
  password: string
  /** What the user types to confirm a payment. */
  transactionPin: string
  /** Name of the file. */
  photo?: string
  /** Number of the identity card, as it is printed there. */
  identityCard?: string
  /** What the app last told of it. */
  device?: Record<string, unknown>
  /** The ids of the security questions, each with its answer. */
  questions?: [id: string, answer: string][]
  /** Each with its balance, in hundredths, when the sandbox opens. */
  wallets: [Wallet, number][]
}

/** What everybody types until they change it. */
export const firstSecrets = { password: '258025', transactionPin: '135790' }

const people: readonly Omit<User, keyof typeof firstSecrets>[] = [
  {
    phone: '09250000001',
    name: 'Aye Chan',
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    photo: 'AYE_CHAN.jpg',
    identityCard: '၁၂/ကမရ(နိုင်)123456',
    questions: [
      ['school', 'Hledan'],
      ['friend', 'Su Su'],
    ],
    wallets: [
      ['EMONEY', 250_000_00],
      ['VIDIV', 12_500_00],
    ],
  },
  {
    phone: '09250000002',
    name: 'Min Thu',
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'LKYC',
    active: true,
    language: 'mm',
    wallets: [['EMONEY', 20_000_00]],
  },
  {
    phone: '09250000003',
    name: 'Su Mon',
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'LKYC',
    active: false,
    language: 'en',
    wallets: [],
  },
  {
    phone: '09250000004',
    name: 'Ma Sandar',
    category: 'AGENT_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    wallets: [
      ['EMONEY', 5_000_000_00],
      ['COMMISSION', 18_450_00],
      ['POINTS', 1_250_00],
    ],
  },
  {
    phone: '09250000005',
    name: 'Golden Tea Shop',
    category: 'MERCHANT_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    wallets: [['EMONEY', 75_000_50]],
  },
  {
    phone: '09250000006',
    name: 'Ko Naing',
    category: 'CSR_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    wallets: [],
  },
  {
    phone: '09250000023',
    name: 'U Hla',
    category: 'AGENT_CATEGORY',
    kycLevel: 'LKYC',
    active: false,
    language: 'en',
    wallets: [],
  },
]

export const sampleUsers: readonly User[] = people.map((user) => ({ ...user, ...firstSecrets }))

export const emailOf = ({ name }: User) => `${name.toLowerCase().replaceAll(' ', '.')}@example.com`

/** `field` names where the number came. */
export function findUser(users: readonly User[], field: string, number: unknown) {
  const user = users.find(({ phone }) => phone === number)
  if (!user) throw unexpected('-150024', field, 'the number of a user', number)
  return user
}
