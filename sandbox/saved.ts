import type { Bank } from './bank.ts'
import { detailOf, findLegs } from './paths/history.ts'
import type { User } from './users.ts'

type Data = Record<string, unknown>

/** A payment in the list of favourites. Its id contains a slash, since the bank's ids may hold any character. */
const favouriteOf = (paid: ReturnType<typeof detailOf>) => ({
  FavouriteId: `F/${paid.TransactionId}`,
  TransactionId: paid.TransactionId,
  Service: paid.Service,
  ToName: paid.ToName,
  Amount: paid.TransactionType === 'DR' ? -paid.TransactionAmount : paid.TransactionAmount,
  CreatedDate: paid.TransactionDate,
  TransactionStatus: paid.TransactionStatus,
})

/** The user's favourites when the sandbox starts, newest first: the ids of payments. */
const firstFavourites = (bank: Bank, user: User) =>
  bank.ledger
    .entriesOf(user.phone)
    .filter(({ posting, leg }) => bank.favourites.has(posting.id) && leg.unit === 'EMONEY' && leg.amount < 0)
    .map(({ posting }) => posting.id)
    .reverse()

/** A user's saved records when the sandbox starts. */
const first = (bank: Bank, user: User) => ({
  accounts: [] as Data[],
  meters: [] as Data[],
  reminders: [] as Data[],
  schedules: [] as Data[],
  favourites: firstFavourites(bank, user),
  /** Ids of the notices that were read. */
  readNotices: new Set<unknown>(),
})
type Saved = ReturnType<typeof first>

const stores = new WeakMap<Bank, Map<string, Saved>>()

export function savedOf(bank: Bank, user: User): Saved {
  const { phone } = user
  const ofBank = stores.get(bank) ?? new Map<string, Saved>()
  stores.set(bank, ofBank)
  const own = ofBank.get(phone) ?? first(bank, user)
  ofBank.set(phone, own)
  return own
}

/** The user's favourites, newest first, with names in the user's language. */
export const favouritesOf = (bank: Bank, user: User) =>
  savedOf(bank, user).favourites.map((id) =>
    favouriteOf(findLegs(bank, user, id).find(({ Unit }) => Unit === 'EMONEY')!),
  )

/** Searches the schedules of all users, since the app asks with the token of its build, which names no user. */
export const findSchedule = (bank: Bank, id: unknown) =>
  [...(stores.get(bank)?.values() ?? [])]
    .flatMap(({ schedules }) => schedules)
    .find(({ scheduleId }) => scheduleId === id)

/** Changes that wait for an OTP, by their id. */
const waiting = new WeakMap<Bank, Map<unknown, () => void>>()

export function holdChange(bank: Bank, change: () => void) {
  const id = bank.newId()
  waiting.set(bank, (waiting.get(bank) ?? new Map<unknown, () => void>()).set(id, change))
  return id
}

export const takeChange = (bank: Bank, id: unknown) => {
  const change = waiting.get(bank)?.get(id)
  waiting.get(bank)?.delete(id)
  return change
}
