import { isSecretName } from '@/core/log/redact'
import type { Amount } from '@/core/money/amount'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty, readOwn } from '@/core/values/objects'
import type { ApiResponse } from '@/network/types'
import { wordsOf } from '@/localisation/localised'
import { formatNumber, readAmount, readCharge } from '@/store/bindings'
import { comparedEntry } from '@/forms/page/comparedEntry'
import { isAmount } from '@/forms/page/inputs/text'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import type { FormRequest } from '@/forms/page/types'
import { walletChange } from '../payment/amounts'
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

/** "total" or "totalAmount" is worked out. What the page has sent as "totalPassengers" counts people. */
export const isTotal = ({ value = '', isFromResponse }: ReceiptDetail, { request }: Pick<Transaction, 'request'>) =>
  !isFromResponse && value.includes('total') && (value === 'total' || isAmount(value) || !Object.hasOwn(request, value))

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

type Told = Readonly<{ row: ReceiptDetail; value: string; isTotal: boolean }>

const isSum = ({ row, isTotal: isWhole }: Told) =>
  isWhole || isAmount(row.value) || row.isDisplayNumberFormat?.enabled === true

/** In the bank's order, but no name or note can push an amount out of sight. */
function amountsInSight(rows: readonly Told[]) {
  const end = rows.findLastIndex(isSum) + 1
  return longLast([...longLast(rows.slice(0, end), (value) => widthOf(value) > LINE), ...rows.slice(end)])
}

const writeAmount = ({ isDisplayNumberFormat }: ReceiptDetail, amount: Amount) =>
  isDisplayNumberFormat?.enabled ? formatNumber(amount) : amount.toFixed()

/** Nothing if the line looks for an entry of a list, such as the fee, and there is none. */
function fromAnswer(row: ReceiptDetail, answer: ApiResponse | undefined, showsCodes: boolean) {
  const { value: path = '', compareWith, isDisplayNumberFormat } = row
  const isCompared = compareWith?.enabled && !isEmpty(answer?.data)
  const found = getValueUsingKey(path, isCompared ? comparedEntry(compareWith, answer)?.entry : answer)
  const amount = readAmount(found)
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

type Sent = Pick<Transaction, 'request' | 'displayValues'>

export const readShown = ({ request, displayValues }: Sent, name: string) =>
  readOwn(displayValues, name) || readRequest(request, name)

/** "5 GB" isn't 5 Ks, even if the bank gets a mere 5. */
export const isMoneyRow = (sent: Sent, name: string) =>
  isAmount(name) && [readOwn(sent.request, name), readShown(sent, name)].every((value) => readAmount(value))

type Receipt = Readonly<{
  /** Whether the wallet pays. */
  deductAmount?: boolean
  /** Then nothing was paid: there is no total, and each amount is written as one. */
  showsCodes?: boolean
}>

/** The lines of a receipt or a confirmation. The last total is the sum of the payment; one before it ends there. */
export function receiptRows(
  details: readonly ReceiptDetail[] = [],
  transaction: Transaction,
  { deductAmount = true, showsCodes = false }: Receipt = {},
): ReceiptRow[] {
  const { request, added = [], hiddenRequest } = transaction
  const answer = tellingAnswer(transaction)
  const rows = details.filter((row) => !isObjectEmpty(row))
  const [first] = rows
  if (rows.length === 1 && (isEmpty(first?.label) || isEmpty(first?.value))) return []

  const paid = ['amount', ...added]
  const isPaid = ({ value = '', isFromResponse }: ReceiptDetail) => !isFromResponse && paid.includes(value)
  const lastTotal = rows.findLast((row) => isTotal(row, transaction))

  /** Nothing for a total that only repeats the one amount. */
  function totalText(row: ReceiptDetail) {
    const above = rows.slice(0, rows.indexOf(row)).map(({ value }) => value)
    const counted = row === lastTotal ? added : added.filter((name) => above.includes(name))
    const total = walletChange({ transaction: { ...transaction, added: counted }, deductAmount })
    const sent = isEmpty(request.amount) ? readOwn(request, row.value ?? '') : NOTHING
    if (!total) return isEmpty(sent) ? undefined : writeValue(sent)
    const listed = new Set(rows.filter(isPaid).map(({ value = '' }) => value))
    const [only = ''] = listed
    const isRepeated = listed.size === 1 && readAmount(readOwn(request, only))?.eq(total)
    return total.gt(0) && !isRepeated ? writeAmount(row, total) : undefined
  }

  function amountText(row: ReceiptDetail, name: string) {
    const typed = readOwn(request, name)
    const amount = readAmount(typed)
    // A picked offer may have a code in place of its price.
    if (!amount) return writeValue(readShown(transaction, name))
    return row.isDisplayNumberFormat?.enabled ? formatNumber(amount) : writeValue(typed)
  }

  /** Nothing for a line that isn't shown. */
  function valueOf(row: ReceiptDetail) {
    const { value: name = '' } = row
    if (row.isFromResponse) return fromAnswer(row, answer, showsCodes)
    if (isTotal(row, transaction)) return showsCodes ? undefined : totalText(row)
    if (Object.hasOwn(hiddenRequest, name)) return undefined
    if (showsCodes) {
      const amount = isAmount(name) ? readCharge(readShown(transaction, name)) : undefined
      return amount ? formatNumber(amount) : writeValue(readShown(transaction, name))
    }
    return name === 'amount' || isMoneyRow(transaction, name)
      ? amountText(row, name)
      : writeValue(readShown(transaction, name))
  }

  const told = rows.flatMap((row): Told[] => {
    const value = valueOf(row)
    return value === undefined ? [] : [{ row, value, isTotal: isTotal(row, transaction) }]
  })
  const hasTotal = told.some((line) => line.isTotal)
  return (showsCodes ? told : amountsInSight(told)).map((line) => ({
    label: line.row.label ?? '',
    value: line.value,
    isHighLight: line.row.isHighLight ?? false,
    isTotal: line.isTotal,
    ...(hasTotal &&
      !line.isTotal &&
      isSum(line) &&
      (line.row.isFromResponse || isPaid(line.row)) && { isInTotal: true }),
    ...(isSecretName(line.row.value ?? '') && { isSecret: true }),
    ...(showsCodes &&
      line.row.showQrCode &&
      line.value !== NOTHING && { isCode: true, hasLink: line.row.showRedirectLink }),
  }))
}
