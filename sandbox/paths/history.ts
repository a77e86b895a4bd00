import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { texts, wordsIn } from '../data/fields.ts'
import { peopleWithoutApp } from '../data/past.ts'
import { coloursFor, serviceName, services } from '../data/services.ts'
import { dateText, major } from '../format.ts'
import { BANK, walletId } from '../ledger.ts'
import type { Entry } from '../ledger.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { servesCustomers } from '../users.ts'
import type { User } from '../users.ts'

/** The name of a person or a shop. Undefined for the bank itself. */
const nameOf = ({ users }: Bank, phone: string) =>
  users.find((user) => user.phone === phone)?.name ?? lookUp(peopleWithoutApp, phone)

const rowOf = (bank: Bank, { posting, leg, balance, other }: Entry) => ({
  TransactionId: posting.id,
  TransactionDate: dateText(posting.at),
  TransactionStatus: posting.status ?? 'Success',
  TransactionType: leg.amount < 0 ? 'DR' : 'CR',
  Unit: leg.unit,
  Service: posting.service,
  /** Who has paid the user, or was paid. */
  Party: posting.payee ?? nameOf(bank, other),
  Product: posting.product ?? '',
  TransactionAmount: major(Math.abs(leg.amount)),
  ClosingBalanceInMajor: major(balance),
})

export function detailOf(bank: Bank, user: User, entry: Entry) {
  const { posting, leg, wallet, other } = entry
  const row = rowOf(bank, entry)
  const own = { phone: user.phone, name: user.name, wallet: walletId(user.phone, wallet) }
  const party = {
    // The bank itself has no phone number.
    phone: other === BANK ? '' : other,
    name: row.Party ?? wordsIn(user.language, texts('Bank', 'ဘဏ်')),
    wallet: walletId(other, wallet),
  }
  // The bank writes a discount as if the user had paid it.
  const isPaid = leg.amount < 0 || leg.unit === 'DISCOUNT'
  const [from, to] = isPaid ? [own, party] : [party, own]
  return {
    ...row,
    FromUnit: leg.unit,
    FromAmountInMajor: row.TransactionAmount,
    FromUserIdentifier: from.phone,
    FromName: from.name,
    FromWalletId: from.wallet,
    ToUserIdentifier: to.phone,
    ToName: to.name,
    ToWalletId: to.wallet,
    ReferenceNumber: `R${posting.id}`,
    Remarks: posting.remarks,
  }
}

/** The newest lines that match the request. Filters that it leaves empty are ignored. */
export function findRows(bank: Bank, { phone, name }: User, data: Record<string, unknown>) {
  const isWanted = (wanted: unknown, fits: (text: string) => boolean) => !wanted || fits(String(wanted))
  const rows = bank.ledger
    .entriesOf(phone)
    .map((entry) => rowOf(bank, entry))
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

/**
 * The same lines for a list. It names the person or shop in place of the service, and the app doesn't know the icon then.
 * Agents and staff read the service, too, since the same customer pays money in and takes it out. For payments to the
 * bank itself, the app finds the service's name and icon.
 */
export function listRows({ bank, user, session }: UserCall, data: Record<string, unknown>) {
  const reader = session.user ?? user
  const colours = coloursFor(reader)
  return findRows(bank, user, data).map((row) => {
    // The passbook's chart adds up the payments by the same value, so it needs the services.
    if (!row.Party || bank.switches.passbookChart) return row
    const icon = lookUp(services, row.Service)?.icons[colours]
    const name = servesCustomers(reader) ? `${serviceName(row.Service, reader.language)}, ${row.Party}` : row.Party
    // The passbook reads the first icon, and home the second.
    return { ...row, Service: name, serviceIcon: icon, Image: icon }
  })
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
    answer: (call) => accepted({ TransactionHistoryList: listRows(call, call.data) }),
  },
  /** For home. Its cards have space for one short text, which tells agents the service. */
  'POST adapter/v1/recenttransactions': {
    caller: 'user',
    answer: (call) => {
      const { bank, user, data } = call
      return accepted({
        TransactionHistoryList: servesCustomers(user) ? findRows(bank, user, data) : listRows(call, data),
      })
    },
  },
  'POST adapter/v1/getTransactionStatus': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, user, data }) => accepted({ TransactionHistoryList: findLegs(bank, user, data.TransactionId) }),
  },
}
