import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { dateText, major } from '../format.ts'
import type { Entry } from '../ledger.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import type { User } from '../users.ts'

const rowOf = ({ posting, leg, balance }: Entry) => ({
  TransactionId: posting.id,
  TransactionDate: dateText(posting.at),
  TransactionStatus: 'Success',
  TransactionType: leg.amount < 0 ? 'DR' : 'CR',
  Unit: leg.unit,
  Service: posting.service,
  Product: '',
  TransactionAmount: major(Math.abs(leg.amount)),
  ClosingBalanceInMajor: major(balance),
})

function detailOf({ users }: Bank, user: User, entry: Entry) {
  const nameOf = (owner: string) => users.find(({ phone }) => phone === owner)?.name ?? 'Bank'
  const { posting, leg, wallet, other } = entry
  const [from, to] = leg.amount < 0 ? [user.phone, other] : [other, user.phone]
  return {
    ...rowOf(entry),
    FromUnit: leg.unit,
    FromAmountInMajor: major(Math.abs(leg.amount)),
    FromUserIdentifier: from,
    FromName: nameOf(from),
    FromWalletId: `${from}-${wallet}`,
    ToUserIdentifier: to,
    ToName: nameOf(to),
    ToWalletId: `${to}-${wallet}`,
    ReferenceNumber: posting.id,
    Remarks: posting.remarks,
  }
}

export const historyPaths: Rows = {
  'POST adapter/v1/viewTransactionHistoryV2': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const rows = bank.ledger.entriesOf(user.phone).map(rowOf).reverse()
      if (rows.length === 0) throw new Refusal('1107', `${user.name} has no transactions`)
      return accepted({ TransactionHistoryList: rows.slice(0, Number(data.Limit) || rows.length) })
    },
  },
  'POST adapter/v1/getTransactionStatus': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const legs = bank.ledger.entriesOf(user.phone).filter(({ posting }) => posting.id === data.TransactionId)
      if (legs.length === 0) {
        throw unexpected('-120066', 'TransactionId', "one of the user's own", data.TransactionId)
      }
      return accepted({ TransactionHistoryList: legs.map((entry) => detailOf(bank, user, entry)) })
    },
  },
}
