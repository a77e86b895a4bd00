import { BANK, move } from '../ledger.ts'
import type { Leg, Posting } from '../ledger.ts'
import { SHOP_PRODUCT } from '../pages/merchantPages.ts'
import { firstPackets } from './packets.ts'
import type { Moment } from './packets.ts'

export type Movement = Omit<Posting, 'id' | 'at'> & {
  daysAgo: number
  /** Local time of the bank. */
  time: string
  /** Whether the payer has marked it as a favourite. */
  isFavourite?: boolean
}

const [customer, other, agent, shop] = ['09250000001', '09250000002', '09250000004', '09250000005'] as const
const [friend, store] = ['09250000007', '09250000008'] as const

/** People with a wallet who don't use the app. */
export const peopleWithoutApp: Readonly<Record<string, string>> = {
  [friend]: 'Hla Hla',
  [store]: 'Corner Store',
  '09250000010': 'Zaw Zaw',
}

type More = Partial<Pick<Movement, 'isFavourite' | 'product' | 'remarks' | 'status'>>

const moved = (daysAgo: number, time: string, service: string, legs: Leg[], more: More = {}): Movement => ({
  daysAgo,
  time,
  service,
  legs,
  remarks: '',
  ...more,
})
const money = (from: string, to: string, amount: number) => move(from, to, 'EMONEY', amount)
const fee = (from: string, amount: number) => move(from, BANK, 'FEES', amount)
const discount = (to: string, amount: number) => move(BANK, to, 'DISCOUNT', amount)

/** Payments that a customer repeats. */
const habits: ((amount: number) => [service: string, legs: Leg[], more?: More])[] = [
  (amount) => ['P2P_TRANSFER', [...money(customer, friend, amount), ...fee(customer, 20_00)], { remarks: 'Lunch' }],
  (amount) => ['CARD_PAYMENT', [...money(customer, store, amount), ...fee(customer, 10_00)]],
  () => ['CASH_IN', money(BANK, customer, 13_500_00)],
  (amount) => [
    'TOP_UP',
    [...money(customer, BANK, amount), ...discount(customer, amount / 10)],
    { product: 'ATOM_1000' },
  ],
  (amount) => ['BILL_PAYMENT', money(customer, BANK, amount)],
  (amount) => ['CASH_OUT', money(customer, BANK, amount), { status: 'Reversed' }],
  (amount) => ['EVOUCHER_SALES', money(customer, BANK, amount)],
]

const HABITS = 500
const FIRST_DAY = 10
const LAST_DAY = 180

/** From six months to ten days ago. */
const mixed = Array.from({ length: HABITS }, (_, index): Movement => {
  const before = FIRST_DAY + ((HABITS - 1 - index) * (LAST_DAY - FIRST_DAY)) / HABITS
  const minutes = 8 * 60 + Math.round((1 - (before % 1)) * 10 * 60)
  const time = [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':')
  const habit = habits[index % habits.length]!
  return moved(Math.floor(before), time, ...habit(1_000_00 + (index % 9) * 500_00))
})

/** The payments of red packets: creation, claims, and what the sender gets back. */
const gifts = firstPackets.flatMap(({ sender, amount, users, wishes, claims, expiry, ...made }) => {
  const gift = ({ daysAgo, time }: Moment, from: string, to: string, given: number) =>
    moved(daysAgo, time, 'RED_PACKET', money(from, to, given), { remarks: wishes })
  const share = amount / users
  return [
    gift(made, sender, BANK, amount),
    ...claims.map((claim) => gift(claim, BANK, claim.user, share)),
    ...(expiry ? [gift(expiry, BANK, sender, amount - share * claims.length)] : []),
  ]
})

/** The sample users' payments before the sandbox starts, oldest first. */
export const past: readonly Movement[] = [
  moved(199, '09:00', 'POINTS', move(BANK, customer, 'POINTS', 120_00)),
  ...gifts,
  ...mixed,
  moved(12, '20:00', 'TOP_UP', money(other, BANK, 1_000_00)),
  moved(11, '20:00', 'TOP_UP', money(agent, BANK, 5_000_00)),
  moved(8, '20:00', 'QR_PAYMENT', money(other, shop, 3_000_00), { product: SHOP_PRODUCT, isFavourite: true }),
  moved(7, '10:30', 'POINTS', move(BANK, customer, 'POINTS', 12_75)),
  moved(6, '15:45', 'POINTS', move(customer, BANK, 'POINTS', 12_75)),
  moved(5, '11:15', 'P2P_TRANSFER', money(customer, other, 2_000_00), { status: 'Pending' }),
  moved(5, '12:00', 'CASH_OUT', money(friend, agent, 80_000_00)),
  moved(4, '12:00', 'CASH_IN', money(BANK, other, 15_000_00)),
  moved(3, '12:00', 'CASH_IN', money(agent, friend, 30_000_00), { isFavourite: true }),
  moved(3, '18:20', 'BILL_PAYMENT', money(customer, BANK, 12_000_00), { status: 'Failed' }),
  moved(1, '16:40', 'TOP_UP', [...money(customer, BANK, 1_000_00), ...discount(customer, 100_00)], {
    product: 'DATA_1GB',
    isFavourite: true,
  }),
  moved(0, '00:01', 'CASH_IN', money(BANK, customer, 50_000_00)),
  moved(0, '00:02', 'P2P_TRANSFER', [...money(customer, friend, 1_500_00), ...fee(customer, 20_00)], {
    remarks: 'Rice',
    isFavourite: true,
  }),
]
