import type { Bank } from './bank.ts'
import type { User } from './users.ts'

/** With the seats that are left. */
export const trips = { MANDALAY: { free: 12 }, BAGAN: { free: 0 } }
export const SEAT_PRICE = 18_500_10

export type Ticket = { id: string; trip: string; seats: number; traveller: string; at: Date }

const bought = new WeakMap<Bank, Map<User, Ticket[]>>()

/** What the user has bought, oldest first. */
export function ticketsOf(bank: Bank, user: User): Ticket[] {
  const all = bought.get(bank) ?? new Map<User, Ticket[]>()
  const own = all.get(user) ?? []
  bought.set(bank, all.set(user, own))
  return own
}
