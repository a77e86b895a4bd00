import { accepted } from '../answer.ts'
import { Refusal, unexpected } from '../refusal.ts'
import { lookUp } from '../records.ts'
import type { Rows } from '../row.ts'
import { findRows } from './history.ts'

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** Payments are grouped by the month, day or hour of a time such as "2025-12-17 14:25:10.0". */
const keys: Readonly<Record<string, (at: string) => string>> = {
  '1': (at) => `${at.slice(0, 4)}-${months[Number(at.slice(5, 7)) - 1]}`,
  '2': (at) => at.slice(0, 10),
  '3': (at) => at.slice(0, 13).replace(' ', '-'),
}

export const spendingPaths: Rows = {
  'POST adapter/v1/getchart': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const keyOf = lookUp(keys, data.viewBy)
      if (!keyOf) throw unexpected('7002', 'viewBy', `one of ${Object.keys(keys)}`, data.viewBy)
      const sums = new Map<
        string,
        { Service: string; 'Year/Month/Week/Hour/Date': string; TransactionAmount: number }
      >()
      const paid = findRows(bank, user, { ...data, TransactionStatus: 'Success' }).filter(
        ({ Unit, TransactionType }) => Unit === 'EMONEY' && TransactionType === 'DR',
      )
      for (const { Service, TransactionDate, TransactionAmount } of paid.toReversed()) {
        const key = keyOf(TransactionDate)
        const sum = sums.get(`${Service} ${key}`)?.TransactionAmount ?? 0
        sums.set(`${Service} ${key}`, {
          Service,
          'Year/Month/Week/Hour/Date': key,
          TransactionAmount: sum + TransactionAmount,
        })
      }
      if (sums.size === 0) throw new Refusal('1107', `${user.name} spent nothing`)
      return accepted({ TransactionHistoryList: [...sums.values()] })
    },
  },
}
