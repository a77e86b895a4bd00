import { overlay } from '@/core/values/objects'
import type { Transaction } from '../payment/types'
import { readShown } from './receiptRows'
import { tellingAnswer, receiptIdOf } from './tellingAnswer'

/** The payment as a row of a table, whose columns name fields of the form, or what the bank has answered. */
export function paymentRecord(transaction: Transaction) {
  const { request } = transaction
  const answer = tellingAnswer(transaction)
  const shown = Object.keys(request).map((name) => [name, readShown(transaction, name)] as const)
  const own = { amount: request.amount, transactionId: receiptIdOf(transaction) }
  return overlay(answer, answer?.data, Object.fromEntries(shown), own)
}
