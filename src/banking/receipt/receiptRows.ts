import type Big from 'big.js'
import { isSecretName } from '@/core/log/redact'
import { toDecimal } from '@/core/money/amounts'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty, readOwn } from '@/core/values/objects'
import type { ApiResponse } from '@/network/types'
import { wordsOf } from '@/localisation/localised'
import { formatNumber } from '@/store/bindings'
import { comparedEntry } from '@/forms/page/comparedEntry'
import { isAmount } from '@/forms/page/inputs/text'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import type { FormRequest } from '@/forms/page/types'
import { chargesOf, paymentOf } from '../payment/amounts'
import type { Transaction } from '../payment/types'
import { tellingAnswer } from './tellingAnswer'

/** A line of a receipt, ready to be read. */
export type ReceiptRow = Readonly<{
  label: string
  value: string
  isHighLight: boolean
  isTotal: boolean
  /** The total below it holds this amount, too. */
  isInTotal?: true
  /** It is a code or the like. */
  isSecret?: true
  /** The value is a picture of a code, in Base64, and a link under it may lead to one with an amount. */
  isCode?: boolean
  hasLink?: boolean
}>

const isTotal = ({ value = '', isFromResponse }: ReceiptDetail) => !isFromResponse && value.includes('total')

/** Stands for a value that is missing. */
export const NOTHING = '-'
export const writeValue = (value: unknown) => (isEmpty(value) || value === 'null' ? NOTHING : wordsOf(value) || NOTHING)

/** More letters than fit beside their label in two lines of a small phone. */
export const isLong = (value: string) => value.length > 60

/** How many letters fit there in one line. Beside a second one, a small phone has no room for the amount below. */
const LINE = 26

/** In letters. "W", and most letters of other scripts, take the room of two, and their marks take none. */
function widthOf(value: string) {
  const letters = value.replace(/[\p{M}\p{Cf}]/gu, '')
  return letters.length + letters.replace(/[^MW@\u0080-\uffff]/g, '').length
}

/** In their order, but with those last that hold long words. */
export const longLast = <Row extends Readonly<{ value: string }>>(
  rows: readonly Row[],
  isTooLong: (value: string) => boolean = isLong,
) => [...rows].sort((one, other) => Number(isTooLong(one.value)) - Number(isTooLong(other.value)))

type Told = Readonly<{ row: ReceiptDetail; value: string }>

const isSum = ({ row }: Told) => isTotal(row) || isAmount(row.value) || row.isDisplayNumberFormat?.enabled === true

/** In the bank's order, but no name or note can push an amount out of sight. */
function amountsInSight(rows: readonly Told[]) {
  const end = rows.findLastIndex(isSum) + 1
  return longLast([...longLast(rows.slice(0, end), (value) => widthOf(value) > LINE), ...rows.slice(end)])
}

const writeAmount = ({ isDisplayNumberFormat }: ReceiptDetail, amount: Big) =>
  isDisplayNumberFormat?.enabled ? formatNumber(amount) : amount.toFixed()

/** Nothing if the line looks for an entry of a list, such as the fee, and there is none. */
function fromAnswer(row: ReceiptDetail, answer: ApiResponse | undefined, showsCodes: boolean) {
  const { value: path = '', compareWith, isDisplayNumberFormat } = row
  const isCompared = compareWith?.enabled && !isEmpty(answer?.data)
  const found = getValueUsingKey(path, isCompared ? comparedEntry(compareWith, answer)?.entry : answer)
  const amount = toDecimal(found)
  if (isCompared && (isEmpty(found) || (amount?.eq(0) && !showsCodes))) return undefined
  // A code for any amount has none.
  if (showsCodes && !isCompared && path.includes('Unit Amount') && !amount?.gt(0)) return undefined
  // Beside a code, a 0 that isn't called an amount stays as the bank wrote it.
  const isFormatted = isDisplayNumberFormat?.enabled && (!showsCodes || amount?.gt(0))
  if (!amount || !(isFormatted || isAmount(path))) return writeValue(found)
  return showsCodes ? formatNumber(amount) : writeAmount(row, amount)
}

/** What the user chose is called by its name, if the form has sent one beside the value. */
export const readRequest = (request: FormRequest, name: string) =>
  readOwn(request, Object.hasOwn(request, `${name}Label`) ? `${name}Label` : name)

/**
 * The lines of a receipt or a confirmation. A total adds up the amounts that stand above it, and the charges. Where codes
 * are shown nothing was paid: there is no total, and each amount is written as one.
 */
export function receiptRows(
  details: readonly ReceiptDetail[] = [],
  transaction: Transaction,
  showsCodes = false,
): ReceiptRow[] {
  const { request, words, hiddenRequest, charges } = transaction
  const answer = tellingAnswer(transaction)
  const rows = details.filter((row) => !isObjectEmpty(row))
  const [first] = rows
  if (rows.length === 1 && (isEmpty(first?.label) || isEmpty(first?.value))) return []

  let total = chargesOf(charges)
  let last: Big | undefined

  const readShown = (name: string) => readOwn(words, name) || readRequest(request, name)

  /** Nothing for a line that isn't shown. */
  function valueOf(row: ReceiptDetail) {
    const { value: name = '' } = row
    if (row.isFromResponse) return fromAnswer(row, answer, showsCodes)
    if (isTotal(row) && showsCodes) return undefined
    // A total that only repeats the one amount says nothing.
    if (isTotal(row)) return total.gt(0) && !(last && total.eq(last)) ? writeAmount(row, total) : undefined
    if (Object.hasOwn(hiddenRequest, name)) return undefined
    if (showsCodes) {
      const shown = readShown(name)
      const amount = isAmount(name) ? toDecimal(isEmpty(shown) ? 0 : shown) : undefined
      return amount ? formatNumber(amount) : writeValue(shown)
    }
    const typed = readOwn(request, name)
    const amount = isAmount(name) ? toDecimal(typed) : undefined
    if (!amount) return writeValue(readShown(name))
    total = total.plus(name === 'amount' ? paymentOf(transaction) : amount)
    last = amount
    return row.isDisplayNumberFormat?.enabled ? formatNumber(amount) : writeValue(typed)
  }

  const told = rows.flatMap((row) => {
    const value = valueOf(row)
    return value === undefined ? [] : [{ row, value }]
  })
  const hasTotal = told.some(({ row }) => isTotal(row))
  return (showsCodes ? told : amountsInSight(told)).map(({ row, value }) => ({
    label: row.label ?? '',
    value,
    isHighLight: row.isHighLight ?? false,
    isTotal: isTotal(row),
    ...(hasTotal && !isTotal(row) && isSum({ row, value }) && { isInTotal: true }),
    ...(isSecretName(row.value ?? '') && { isSecret: true }),
    ...(showsCodes && row.showQrCode && value !== NOTHING && { isCode: true, hasLink: row.showRedirectLink }),
  }))
}
