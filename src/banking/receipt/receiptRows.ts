import { isOwnSecret, isSecretName } from '@/core/log/redact'
import type { Amount } from '@/core/money/amount'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty, parseArray, readOwn } from '@/core/values/objects'
import type { ApiResponse } from '@/network/types'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { formatNumber, moneyText, readAmount, readCharge } from '@/store/bindings'
import { comparedEntry } from '@/forms/page/comparedEntry'
import { isAmount } from '@/forms/page/inputs/text'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import type { FormRequest, SavedData } from '@/forms/page/types'
import { hasPrice, readRequestAmount, walletChange } from '../payment/amounts'
import type { Transaction } from '../payment/types'
import { appLines } from './appLines'
import { describesOrder, receiptAnswer } from './receiptAnswer'

/** A line of a receipt, as it is shown. */
export type ReceiptRow = Readonly<{
  label: string
  value: string
  isHighLight: boolean
  isTotal: boolean
  /** The total includes this amount. */
  isInTotal?: true
  /** The value is a secret, such as a voucher's code. */
  isSecret?: true
  /** The value is a picture of a QR code, in Base64. A link below it may lead to a QR code with an amount. */
  isCode?: boolean
  hasLink?: boolean
}>

/** Whether the app calculates this line, such as "totalAmount". "totalPassengers" is a value of the request. */
export const isTotal = ({ value = '', isFromResponse }: ReceiptDetail, { request }: Pick<Transaction, 'request'>) =>
  !isFromResponse && value.includes('total') && (value === 'total' || isAmount(value) || !Object.hasOwn(request, value))

/** Shown in place of a missing value. */
export const NOTHING = '-'
/** The text of a value, or "-" if it is missing. */
export const writeValue = (value: unknown) => (isEmpty(value) || value === 'null' ? NOTHING : wordsOf(value) || NOTHING)

/** Whether a text is too long for two lines beside its label on a small phone. */
export const isLong = (value: string) => value.length > 60

type Line = Readonly<{ row: ReceiptDetail; value: string; isTotal: boolean }>

const isSum = ({ row, isTotal: isTotalRow }: Line) =>
  isTotalRow || isAmount(row.value) || row.isDisplayNumberFormat?.enabled === true

const writeAmount = ({ isDisplayNumberFormat }: ReceiptDetail, amount: Amount) =>
  isDisplayNumberFormat?.enabled ? formatNumber(amount) : amount.toFixed()

/** The text of a line that reads the bank's answer. Returns nothing if it needs an entry of a list that isn't there. */
function answerText(row: ReceiptDetail, answer: ApiResponse | undefined, showsCodes: boolean) {
  const { value: path = '', compareWith, isDisplayNumberFormat } = row
  const isCompared = compareWith?.enabled && !isEmpty(answer?.data)
  const found = getValueUsingKey(path, isCompared ? comparedEntry(compareWith, answer)?.entry : answer)
  const amount = readAmount(found)
  if (isCompared && (isEmpty(found) || (amount?.eq(0) && !showsCodes))) return undefined
  // A QR code without an amount has no line for it.
  if (showsCodes && !isCompared && path.includes('Unit Amount') && !amount?.gt(0)) return undefined
  // Beside a QR code, a 0 that isn't an amount stays as the bank has written it.
  const isFormatted = isDisplayNumberFormat?.enabled && (!showsCodes || amount?.gt(0))
  if (!amount || !(isFormatted || isAmount(path))) return writeValue(found)
  return showsCodes ? formatNumber(amount) : writeAmount(row, amount)
}

/**
 * Whether the form may have the same value as this line of the bank's answer. The "amount" in a list of fees is another one,
 * and the "pin" of a voucher isn't the user's own.
 */
const isInForm = ({ value: path = '', compareWith }: ReceiptDetail) =>
  describesOrder(path) && !compareWith?.enabled && !isOwnSecret(path)

/** Reads a value of the request, or the label that the form has sent with it, such as "bankLabel" for "bank". */
export const readLabelOrValue = (request: FormRequest, name: string) =>
  readOwn(request, Object.hasOwn(request, `${name}Label`) ? `${name}Label` : name)

type Sent = Pick<Transaction, 'request' | 'displayValues'>

/** Reads a value as the user saw it in the form. */
export const readDisplayValue = ({ request, displayValues }: Sent, name: string) =>
  readOwn(displayValues, name) || readLabelOrValue(request, name)

/**
 * The values that the bank's titles and notes can contain. Of a masked one, the user sees no more there than in the form. The
 * prices of several ticked items are one amount.
 */
export function valuesForTexts({ request, maskedValues }: Pick<Transaction, 'request' | 'maskedValues'>): SavedData {
  const sum = Array.isArray(request.amount) && { amount: readRequestAmount(request.amount)?.toFixed() }
  return { ...request, ...maskedValues, ...sum }
}

/**
 * Whether the value is an amount of money: the name says so, and the value is a number. One that can't be read, such as "1,5",
 * counts too, so that the total is unknown and not too low.
 */
export function isMoneyRow({ request }: Pick<Transaction, 'request'>, name: string) {
  const values = parseArray(readOwn(request, name))
  const isNumber = (value: unknown) => readAmount(value) !== undefined || /^\d[\d.,]*$/.test(asText(value))
  return isAmount(name) && values.length > 0 && values.every(isNumber)
}

/** An order without a price, such as a cheque book, has no total, so its fee needs a line, unless the page lists amounts. */
function unlistedFee(transaction: Transaction, lines: readonly Line[]) {
  const { fees } = transaction.charges
  if (hasPrice(transaction) || lines.some(isSum) || readCharge(fees)?.eq(0)) return []
  return [{ label: text('passbook.fees'), value: moneyText(fees, { grouped: true, code: 'before' }) }]
}

type Receipt = Readonly<{
  /** Whether the wallet pays. */
  deductAmount?: boolean
  /** Whether the page shows the user's QR codes instead of a payment. Then there is no total. */
  showsCodes?: boolean
}>

/** The lines of a receipt or a confirmation. The last total is that of the payment; earlier ones add up the lines above. */
export function receiptRows(
  details: readonly ReceiptDetail[] = [],
  transaction: Transaction,
  { deductAmount = true, showsCodes = false }: Receipt = {},
): ReceiptRow[] {
  const { request, addedAmounts = [], hiddenRequest } = transaction
  const answer = receiptAnswer(transaction)
  const rows = details.filter((row) => !isObjectEmpty(row))
  const [first] = rows
  if (rows.length === 1 && (isEmpty(first?.label) || isEmpty(first?.value))) return []

  const paid = ['amount', ...addedAmounts]
  const isPaid = ({ value = '', isFromResponse }: ReceiptDetail) => !isFromResponse && paid.includes(value)
  const lastTotal = rows.findLast((row) => isTotal(row, transaction))

  /** The text of a total. Returns nothing if it would only repeat the single amount. */
  function totalText(row: ReceiptDetail) {
    const above = rows.slice(0, rows.indexOf(row)).map(({ value }) => value)
    const counted = row === lastTotal ? addedAmounts : addedAmounts.filter((name) => above.includes(name))
    const total = walletChange({ transaction: { ...transaction, addedAmounts: counted }, deductAmount })
    const sent = isEmpty(request.amount) ? readOwn(request, row.value ?? '') : NOTHING
    if (!total) return isEmpty(sent) ? undefined : writeValue(sent)
    const listed = new Set(rows.filter(isPaid).map(({ value = '' }) => value))
    const [only = ''] = listed
    const isRepeated = listed.size === 1 && readRequestAmount(readOwn(request, only))?.eq(total)
    return total.gt(0) && !isRepeated ? writeAmount(row, total) : undefined
  }

  function amountText(row: ReceiptDetail, name: string) {
    const typed = readOwn(request, name)
    const amount = readRequestAmount(typed)
    // A picked offer may have a code in place of its price.
    if (!amount) return writeValue(readDisplayValue(transaction, name))
    return row.isDisplayNumberFormat?.enabled || Array.isArray(typed) ? writeAmount(row, amount) : writeValue(typed)
  }

  const formText = (row: ReceiptDetail, name: string) =>
    name === 'amount' || isMoneyRow(transaction, name)
      ? amountText(row, name)
      : writeValue(readDisplayValue(transaction, name))

  /** The text of a line. Returns nothing if the line is hidden. */
  function valueOf(row: ReceiptDetail) {
    const { value: name = '' } = row
    if (row.isFromResponse) {
      // If the answer was lost, the receipt still says whom the user has paid: the payee in the form. Before the payment, that
      // would look like the bank's own word.
      const isLost = transaction.answer && isObjectEmpty(transaction.answer.data)
      const isLeftToForm = isLost && isInForm(row)
      const told = answerText(row, answer, showsCodes)
      return told === NOTHING && isLeftToForm ? formText(row, name.replace(/^data\./, '')) : told
    }
    if (isTotal(row, transaction)) return showsCodes ? undefined : totalText(row)
    if (Object.hasOwn(hiddenRequest, name)) return undefined
    if (showsCodes) {
      const amount = isAmount(name) ? readCharge(readDisplayValue(transaction, name)) : undefined
      return amount ? formatNumber(amount) : writeValue(readDisplayValue(transaction, name))
    }
    return formText(row, name)
  }

  const lines = rows.flatMap((row): Line[] => {
    const value = valueOf(row)
    return value === undefined ? [] : [{ row, value, isTotal: isTotal(row, transaction) }]
  })
  const hasTotal = lines.some((line) => line.isTotal && line.value !== NOTHING)
  const configured = lines.map((line) => ({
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
  const fromApp = showsCodes ? [] : [...unlistedFee(transaction, lines), ...appLines(answer?.data, 'new')]
  return [...configured, ...fromApp.map((line) => ({ ...line, isHighLight: false, isTotal: false }))]
}
