import type { ApiResponse } from '@/network/types'
import { moneyMoved } from '@/store/refreshCounters'
import type { Transaction } from '../types'
import { readCharges } from './readCharges'
import { readTransactionId } from './step'

/** Adds the bank's answer to the transaction. Balance and history load again, since the answer may have changed them. */
export function recordAnswer(transaction: Transaction, answer: ApiResponse): Transaction {
  moneyMoved()
  return {
    ...transaction,
    answer,
    answeredAt: new Date(),
    charges: readCharges(answer, transaction.charges),
    transactionId: readTransactionId(answer) ?? transaction.transactionId,
  }
}
