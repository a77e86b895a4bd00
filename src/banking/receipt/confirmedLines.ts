import { plainWords } from '@/core/text/markup'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { PaymentPage, Transaction } from '../payment/types'
import { receiptHeader } from './receiptHeader'
import { NOTHING, receiptRows, valuesForTexts } from './receiptRows'

/** The title and the lines of a confirmation, as texts. */
export function confirmedLines(page: PaymentPage, transaction: Transaction): readonly string[] {
  const { header = {}, transaction: shown = {} } = readReceipt(page.confirm_configuration) ?? {}
  const request = valuesForTexts(transaction)
  const { title } = receiptHeader(header, { status: 'confirm', serviceName: page.page_title, request })
  const rows = receiptRows(shown.details, transaction, page.flow).filter(({ value }) => value !== NOTHING)
  return [plainWords(title), ...rows.map(({ label, value }) => `${label}: ${value}`)]
}
