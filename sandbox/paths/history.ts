import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { texts, wordsIn } from '../data/fields.ts'
import { peopleWithoutApp } from '../data/past.ts'
import { dateText, major } from '../format.ts'
import { BANK, walletId } from '../ledger.ts'
import type { Entry } from '../ledger.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import type { User } from '../users.ts'

const rowOf = ({ posting, leg, balance }: Entry) => ({
  TransactionId: posting.id,
  TransactionDate: dateText(posting.at),
  TransactionStatus: posting.status ?? 'Success',
  TransactionType: leg.amount < 0 ? 'DR' : 'CR',
  Unit: leg.unit,
  Service: posting.service,
  Product: posting.product ?? '',
  TransactionAmount: major(Math.abs(leg.amount)),
  ClosingBalanceInMajor: major(balance),
})

export function detailOf({ users }: Bank, user: User, entry: Entry) {
  const nameOf = (owner: string) =>
    users.find(({ phone }) => phone === owner)?.name ??
    lookUp(peopleWithoutApp, owner) ??
    wordsIn(user.language, texts('Bank', 'ဘဏ်'))
  /** The bank itself has no phone number. */
  const numberOf = (owner: string) => (owner === BANK ? '' : owner)
  const { posting, leg, wallet, other } = entry
  // The bank writes a discount as if the user had paid it.
  const isPaid = leg.amount < 0 || leg.unit === 'DISCOUNT'
  const [from, to] = isPaid ? [user.phone, other] : [other, user.phone]
  return {
    ...rowOf(entry),
    FromUnit: leg.unit,
    FromAmountInMajor: major(Math.abs(leg.amount)),
    FromUserIdentifier: numberOf(from),
    FromName: nameOf(from),
    FromWalletId: walletId(from, wallet),
    ToUserIdentifier: numberOf(to),
    ToName: nameOf(to),
    ToWalletId: walletId(to, wallet),
    ReferenceNumber: `R${posting.id}`,
    Remarks: posting.remarks,
  }
}

/** The newest lines that match the request. Filters that it leaves empty are ignored. */
export function findRows({ ledger }: Bank, { phone, name }: User, data: Record<string, unknown>) {
  const isWanted = (wanted: unknown, fits: (text: string) => boolean) => !wanted || fits(String(wanted))
  const rows = ledger
    .entriesOf(phone)
    .map(rowOf)
    .filter(
      (row) =>
        isWanted(data.serviceID, (id) => row.Service === id) &&
        isWanted(data.TransactionStatus, (status) => row.TransactionStatus === status) &&
        isWanted(data.FromDate, (from) => row.TransactionDate >= from) &&
        isWanted(data.ToDate, (to) => row.TransactionDate <= to),
    )
    .reverse()
  if (rows.length === 0) throw new Refusal('1107', `${name} has no such transactions`)
  return rows.slice(0, Number(data.Limit) || rows.length)
}

/** All lines of one transaction. */
export function findLegs(bank: Bank, user: User, id: unknown) {
  const legs = bank.ledger.entriesOf(user.phone).filter(({ posting }) => posting.id === id)
  if (legs.length === 0) throw unexpected('-120066', 'TransactionId', "one of the user's own", id)
  return legs.map((entry) => detailOf(bank, user, entry))
}

export const historyPaths: Rows = {
  'POST adapter/v1/viewTransactionHistoryV2': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, user, data }) => accepted({ TransactionHistoryList: findRows(bank, user, data) }),
  },
  'POST adapter/v1/getTransactionStatus': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, user, data }) => accepted({ TransactionHistoryList: findLegs(bank, user, data.TransactionId) }),
  },
}
