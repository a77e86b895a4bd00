import type { Bank } from './bank.ts'
import { sampleFavourites } from './data/favourites.ts'
import type { User } from './users.ts'

type Data = Record<string, unknown>

/** What one user keeps with the bank. */
const empty = () => ({
  accounts: [] as Data[],
  meters: [] as Data[],
  reminders: [] as Data[],
  schedules: [] as Data[],
  favourites: [...sampleFavourites],
  /** Ids of the notices that were read. */
  readNotices: new Set<unknown>(),
})
type Saved = ReturnType<typeof empty>

const stores = new WeakMap<Bank, Map<string, Saved>>()

export function savedOf(bank: Bank, { phone }: User): Saved {
  const ofBank = stores.get(bank) ?? new Map<string, Saved>()
  stores.set(bank, ofBank)
  const own = ofBank.get(phone) ?? empty()
  ofBank.set(phone, own)
  return own
}

/** The schedule of this id, whoever has it: the app asks for one by the token of its build. */
export const findSchedule = (bank: Bank, id: unknown) =>
  [...(stores.get(bank)?.values() ?? [])]
    .flatMap(({ schedules }) => schedules)
    .find(({ scheduleId }) => scheduleId === id)

/** Changes that wait for a code, by their id. */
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
