import type { Bank } from './bank.ts'
import type { User } from './users.ts'

/** With the number of free seats. */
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

const notes = ['Rice and oil', 'Window seat', '', 'With "Ma Ma"', 'နှစ်သစ်ကူး ခရီး']

/** The bus leaves tomorrow evening. */
export const leaving = () => daysAgo(-1, 21)

/** At a full hour of that day. */
function daysAgo(days: number, hour: number) {
  const now = new Date()
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days, hour)
}

/** Old tickets that every user has, newest first: two for every second day. */
const formerTickets = (traveller: string) =>
  Array.from({ length: 200 }, (_, index) => ({
    id: `T${1200 - index}`,
    trip: index % 3 === 1 ? 'BAGAN' : 'MANDALAY',
    seats: 1 + (index % 4),
    traveller,
    note: notes[index % notes.length]!,
    at: daysAgo(2 * Math.floor(index / 2) + 2, 9 - (index % 2)),
  }))

/** All tickets of the user, newest first. */
export const allTickets = (bank: Bank, user: User) => [
  ...ticketsOf(bank, user)
    .map((ticket) => ({ ...ticket, note: '' }))
    .reverse(),
  ...formerTickets(user.name),
]
