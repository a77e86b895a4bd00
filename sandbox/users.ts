import type { Wallet } from './ledger.ts'
import { Refusal, unexpected } from './refusal.ts'

/** A person's details, by section and field. Fields that depend on a choice are in a record named after it. */
export type Details = Record<string, Record<string, unknown>>

export type User = {
  /** Mobile number, which is also the login name. */
  phone: string
  name: string
  category: 'CUSTOMER_CATEGORY' | 'AGENT_CATEGORY' | 'MERCHANT_CATEGORY' | 'CSR_CATEGORY'
  kycLevel: 'HKYC' | 'LKYC' | 'TEMP'
  /** 1 is active, 2 waits for approval, 6 is temporary. */
  accountStatus: number
  active: boolean
  language: string
  /** What the user types to log in. */
  password: string
  /** What the user types to confirm a payment. */
  transactionPin: string
  details: Details
  /** Whether agents and staff see this customer in their list. */
  isInCare?: true
  /** What the app has last reported about the phone. */
  device?: Record<string, unknown>
  /** The ids of the security questions, each with its answer. */
  questions?: [id: string, answer: string][]
  /** Each with its balance in hundredths when the sandbox starts. */
  wallets: [Wallet, number][]
}

/** The secrets of all users until they change them. */
export const firstSecrets = { password: '258025', transactionPin: '135790' }

type Person = Omit<User, keyof typeof firstSecrets | 'accountStatus'> & Partial<Pick<User, 'accountStatus'>>

const people: readonly Person[] = [
  {
    phone: '09250000001',
    name: 'Aye Chan',
    isInCare: true,
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    details: {
      PERSONAL_INFORMATION: { DATE_OF_BIRTH: '1995-05-07' },
      ADDRESS: { REGION: 'YGN', TOWNSHIP: 'KMY', STREET: '12 Inya Road' },
      IDENTITY_VERIFY: {
        NATIONALITY: 'NRCID',
        // As it is printed on the card.
        NRCID: { NRC_ID: '၁၂/ကမရ(နိုင်)123456' },
        ID_FRONT: 'AYE_CHAN_CARD.jpg',
        SELFIE: 'AYE_CHAN.jpg',
      },
      BANK: { HAVE_BANK_ACCOUNT: 'YES', YES: { BANK_ACCOUNT_NUMBER: '0012345678901' } },
    },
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
    isInCare: true,
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'LKYC',
    accountStatus: 2,
    active: true,
    language: 'mm',
    details: {
      PERSONAL_INFORMATION: { DATE_OF_BIRTH: '1998-11-20' },
      ADDRESS: { REGION: 'YGN', TOWNSHIP: 'HLG', STREET: '21 Insein Road' },
    },
    questions: [
      ['village', 'Bago'],
      ['pet', 'Nyo'],
    ],
    wallets: [['EMONEY', 20_000_00]],
  },
  {
    phone: '09250000003',
    name: 'Su Mon',
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'LKYC',
    active: false,
    language: 'en',
    details: {},
    wallets: [],
  },
  {
    phone: '09250000004',
    name: 'Ma Sandar',
    category: 'AGENT_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    details: {
      PERSONAL_INFORMATION: { DATE_OF_BIRTH: '1988-02-14' },
      ADDRESS: { REGION: 'YGN', TOWNSHIP: 'HLG', STREET: '40 Baho Road' },
      IDENTITY_VERIFY: { SELFIE: 'MA_SANDAR.jpg' },
    },
    questions: [
      ['school', 'Insein'],
      ['friend', 'Ko Ko'],
    ],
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
    details: {
      PERSONAL_INFORMATION: { DATE_OF_BIRTH: '1979-08-03' },
      ADDRESS: { REGION: 'YGN', TOWNSHIP: 'SCG', STREET: '3 Pyay Road' },
      MMQR_INFORMATION: { MERCHANTREGISTRATIONSTATUS: 'Success' },
    },
    questions: [
      ['teacher', 'Daw Khin'],
      ['dish', 'Mohinga'],
    ],
    wallets: [['EMONEY', 75_000_50]],
  },
  {
    phone: '09250000006',
    name: 'Ko Naing',
    category: 'CSR_CATEGORY',
    kycLevel: 'HKYC',
    active: true,
    language: 'en',
    details: {
      PERSONAL_INFORMATION: { DATE_OF_BIRTH: '1991-06-30' },
      ADDRESS: { REGION: 'YGN', TOWNSHIP: 'BHN', STREET: '1 Main Road' },
    },
    questions: [
      ['school', 'Bahan'],
      ['friend', 'Zaw Zaw'],
    ],
    wallets: [],
  },
  {
    phone: '09250000023',
    name: 'U Hla',
    category: 'AGENT_CATEGORY',
    kycLevel: 'LKYC',
    active: false,
    language: 'en',
    details: {},
    wallets: [],
  },
  {
    phone: '09250000014',
    name: 'Hnin Wai',
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'TEMP',
    accountStatus: 6,
    active: true,
    language: 'en',
    details: { ADDRESS: { REGION: 'MDY', TOWNSHIP: 'AMP', STREET: '7 Strand Road' } },
    wallets: [['EMONEY', 5_000_00]],
  },
]

/** Adds the fields that every form starts with. */
const withName = ({ phone, name, details }: Pick<User, 'phone' | 'name' | 'details'>): Details => ({
  ...details,
  PERSONAL_INFORMATION: { PHONE: phone, FULL_NAME_IN_ENGLISH: name, ...details.PERSONAL_INFORMATION },
})

export const sampleUsers: readonly User[] = people.map((user) => ({
  accountStatus: 1,
  ...user,
  ...firstSecrets,
  details: withName(user),
}))

export const emailOf = ({ name }: User) => `${name.toLowerCase().replaceAll(' ', '.')}@example.com`

/** `field` is the request's field that the number comes from, for the error message. */
export function findUser(users: readonly User[], field: string, number: unknown) {
  const user = users.find(({ phone }) => phone === number)
  if (!user) throw unexpected('-150024', field, 'the number of a user', number)
  return user
}

/** Whether the user is an agent or one of the bank's staff. */
export const servesCustomers = ({ category }: User) => category === 'AGENT_CATEGORY' || category === 'CSR_CATEGORY'

type Newcomer = Pick<User, 'phone' | 'name'> &
  Partial<Pick<User, 'details' | 'password' | 'transactionPin' | 'isInCare'>>

/** Opens an account for a customer, who can log in at once. */
export function addCustomer(users: User[], newcomer: Newcomer) {
  if (users.some(({ phone }) => phone === newcomer.phone)) {
    throw new Refusal('-120017', `${newcomer.phone} has an account`)
  }
  const user: User = {
    category: 'CUSTOMER_CATEGORY',
    kycLevel: 'LKYC',
    accountStatus: 1,
    active: true,
    language: 'en',
    wallets: [['EMONEY', 0]],
    ...firstSecrets,
    ...newcomer,
    details: withName({ details: {}, ...newcomer }),
  }
  users.push(user)
  return user
}
