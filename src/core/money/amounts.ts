import { asText } from '../values/convert'
import { toFixedPoint } from '../values/decimal'
import { readOwn } from '../values/objects'
import { isEmpty } from '../values/validators'
import { readCharge, ZERO } from './amount'
import type { Amount } from './amount'

/** With commas between thousands. */
export const formatNumber = (amount: Amount, precision: number) => addCommas(toFixedPoint(amount, precision))

/** Groups the whole part of every number in the text. Other values come back as they are. */
export function addCommas(value: string): string
export function addCommas<T>(value: T): T | string
export function addCommas<T>(value: T): T | string {
  if (typeof value !== 'string') return value
  return removeCommas(value).replace(/\.?\d+/g, (digits) =>
    digits.startsWith('.') ? digits : digits.replace(/\B(?=(\d{3})+$)/g, ','),
  )
}

export function removeCommas<T>(value: T): T | string {
  return typeof value === 'string' ? value.replace(/[, ]/g, '').trim() : value
}

/** The pouch, and the unit, of loyalty points. They are whole and have no currency. */
export const POINTS = 'POINTS'

export type MoneyStyle = Readonly<{
  /** "+ " for `in`, "- " for `out`; `own` takes the value's own sign. */
  sign?: 'in' | 'out' | 'own'
  /** Commas between thousands. */
  grouped?: boolean
  /** Where the currency stands; `bracketed` is after the amount, too. */
  code?: 'before' | 'after' | 'bracketed'
  /** `POINTS` are written as whole points, without a currency. */
  unit?: unknown
}>
type Currency = Readonly<{ currency: string; precision: number }>

/** An amount as a line of text. */
export function money(amount: Amount, style: MoneyStyle, { currency, precision }: Currency): string {
  const { sign, grouped = false, code, unit } = style
  const direction = sign === 'own' ? (amount.gt(0) ? 'in' : amount.lt(0) ? 'out' : undefined) : sign
  const start = direction ? { in: '+ ', out: '- ' }[direction] : ''
  // The bank's own minus stays, unless the text begins with one.
  const size = direction === 'out' ? amount.abs() : amount
  if (unit === POINTS) return `${start}${size.round(0, 0).toFixed()} Pts`
  const digits = toFixedPoint(size, precision)
  const text = start + (grouped ? addCommas(digits) : digits)
  if (!code) return text
  return (code === 'before' ? `${currency} ${text}` : `${text} ${currency}`).trim()
}

/** Whether an entry of a wallet answer is the wallet of this id, which the bank may also write as a number. */
export const isWallet = (entry: unknown, id: string) => asText(readOwn(entry, 'pouchExternalId') ?? '') === id

type Pouch = Readonly<Record<string, unknown>>
type BalanceFormat = {
  balanceKey?: string
  currencySymbol: string
  /** Currencies that the bank may write beside the balance. */
  currencies: readonly string[]
  precision: number
}
type WalletAnswer = { walletResponse?: Readonly<{ data?: unknown }> | null }

export function extractBalance({
  walletResponse,
  findID = 'EMONEY_1',
  balanceKey = 'unusedValueMajor',
  ...format
}: WalletAnswer & BalanceFormat & { findID?: string }): string {
  const pouches = pouchesOf(walletResponse)
  if (!pouches.length) return ''
  const pouch = pouches.find((one) => isWallet(one, findID))
  if (findID === POINTS) return isEmpty(pouch?.[balanceKey]) ? '0' : String(pouch?.[balanceKey])
  if (!pouch) return `${format.currencySymbol} 0.00`.trim()
  return balanceText([pouch], balanceKey, format)
}

/** All money of a wallet answer, without loyalty points. */
export function extractTotalBalance({
  walletResponse,
  balanceKey = 'unusedValueMajor',
  ...format
}: WalletAnswer & BalanceFormat): string {
  const pouches = pouchesOf(walletResponse)
  if (!pouches.length) return ''
  const counted = pouches.filter(({ pouchExternalId }) => pouchExternalId !== POINTS)
  return balanceText(counted, balanceKey, format)
}

/** The same for one entry of the account's `Wallet` list, which has other field names. */
export function extractUserAccountBalance({
  walletResponse,
  balanceKey = 'UnUsedValueMajor',
  ...format
}: BalanceFormat & { walletResponse?: Readonly<{ Pouch?: unknown }> | null }): string {
  const pouches = toPouches(walletResponse?.Pouch)
  if (!pouches.length) return ''
  const counted = pouches.filter(({ PouchExternalId }) => PouchExternalId !== POINTS)
  return balanceText(counted, balanceKey, format)
}

const pouchesOf = (answer: WalletAnswer['walletResponse']) =>
  toPouches((answer?.data as { balanceData?: unknown } | null | undefined)?.balanceData)

const toPouches = (list: unknown): Pouch[] => (Array.isArray(list) ? list.filter(Boolean) : [])

function balanceText(pouches: Pouch[], balanceKey: string, { currencySymbol, currencies, precision }: BalanceFormat) {
  let total = ZERO
  for (const pouch of pouches) {
    const amount = readCharge(pouch[balanceKey], currencies)
    if (!amount) return '' // without this pouch, the user would take the rest for the whole balance
    total = total.plus(amount)
  }
  return `${currencySymbol} ${toFixedPoint(total, precision)}`.trim()
}
