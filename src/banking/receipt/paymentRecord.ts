import { isOwnSecret } from '@/core/log/redact'
import { overlay } from '@/core/values/objects'
import type { Transaction } from '../payment/types'
import { readDisplayValue, valuesForTexts } from './receiptRows'
import { receiptAnswer, receiptIdOf } from './receiptAnswer'

/** The payment as a row for a table. Its columns can name fields of the form or values of the bank's answer. */
export function paymentRecord(transaction: Transaction) {
  const { request } = transaction
  const answer = receiptAnswer(transaction)
  // A column for the "pin" of a voucher must not get the user's own.
  const names = Object.keys(request).filter((name) => !isOwnSecret(name))
  const shown = names.map((name) => [name, readDisplayValue(transaction, name)] as const)
  const own = { amount: valuesForTexts(transaction).amount, transactionId: receiptIdOf(transaction) }
  return overlay(answer, answer?.data, Object.fromEntries(shown), own)
}
