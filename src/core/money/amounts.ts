import Big from 'big.js'
import { plainDigits } from '../text/plainDigits'
import { asText } from '../values/convert'
import { readOwn } from '../values/objects'
import { isEmpty } from '../values/validators'

/** A constructor of our own: settings that others change on the shared one never reach money. */
const Decimal = Big()
Decimal.RM = Decimal.roundHalfUp // halves go away from zero

const leadingNumber = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?/i

/** The number that a text begins with, so "1,000.50 Ks" is 1000.5; undefined when it begins with none. */
export function toDecimal(value: unknown): Big | undefined {
  if (value instanceof Decimal) return value
  if (typeof value !== 'number' && typeof value !== 'string') return undefined
  const [text] = leadingNumber.exec(String(value).replace(/[,\s]/g, '')) ?? []
  if (!text || !Number.isFinite(Number(text))) return undefined
  // "1e-999999999" counts as zero: written out, its zeros would fill the memory.
  return new Decimal(Number(text) === 0 ? 0 : text.replace(/^\+/, ''))
}

/** As `toDecimal`, also where the currency stands first, as the app writes amounts: "Ks 1,500.00". */
export const readMoney = (value: unknown, currency: string) =>
  toDecimal(typeof value === 'string' ? value.replace(currency, '') : value)

const plainNumber = /^(\d+\.?\d*|\.\d+)(e\+?\d+)?$/i

/**
 * The amount that somebody types, or that a code, a link or a message asks for, as it may be shown and sent alike. None
 * unless it is a plain number above 0: any other sign, even one that nobody sees, could make it another amount there.
 */
export function plainAmount(value: unknown): string | undefined {
  const text = removeCommas(typeof value === 'number' ? String(value) : value)
  if (typeof text !== 'string' || !plainNumber.test(text)) return undefined
  const amount = toDecimal(text)
  if (!amount?.gt(0)) return undefined
  // "1e6" looks small, and is a million. Zeros in front would push the number out of its field.
  return /e/i.test(text) ? amount.toFixed() : text.replace(/^0+(?=\d)/, '')
}

/**
 * What somebody types as an amount, at each key: plain digits where it is a number. Anything else stays as it stands, and
 * `isPlainNumber` refuses it in the end.
 */
export function typedAmount(typed: string): string {
  const text = plainDigits(typed).replace(/[,\s]/g, '')
  // A zero in front stays: "050" may be on its way from 1050 to 2050.
  return (/e/i.test(text) && plainAmount(text)) || text
}

/** Also 0, ".5" and "12.", which are on their way to a number above 0. */
export const isPlainNumber = (text: string) => plainNumber.test(text)

/** Exactly `precision` decimals, without grouping. A precision that can't be used counts as 2. */
export function toFixedPoint(amount: Big, precision: number): string {
  const decimals = Number.isInteger(precision) && precision >= 0 && precision <= 20 ? precision : 2
  return amount.round(decimals).toFixed(decimals) // rounded first: toFixed alone writes "-0.00"
}

/** A missing amount counts as 0; one that can't be read gives "0" without decimals. */
export function formatNumber(value: unknown, precision: number): string {
  const amount = toDecimal(value ?? 0)
  return amount ? addCommas(toFixedPoint(amount, precision)) : '0'
}

/** Groups the whole part of every number in the text; what isn't a text comes back as it is. */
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
  /** "+ " for `in`, "- " for `out`, or as the value itself says. */
  sign?: 'in' | 'out' | 'own'
  /** Commas between thousands. */
  grouped?: boolean
  /** Where the currency stands; `bracketed` is after the amount, too. */
  code?: 'before' | 'after' | 'bracketed'
  /** `POINTS` has a way of its own. */
  unit?: unknown
}>
type Currency = Readonly<{ currency: string; precision: number }>

/** An amount as a line of text. One that is missing or can't be read counts as 0. */
export function money(value: unknown, style: MoneyStyle, { currency, precision }: Currency): string {
  const { sign, grouped = false, code, unit } = style
  const amount = toDecimal(value ?? 0) ?? new Decimal(0)
  const direction = sign === 'own' ? (amount.gt(0) ? 'in' : amount.lt(0) ? 'out' : undefined) : sign
  const size = sign ? amount.abs() : amount
  const start = direction ? { in: '+ ', out: '- ' }[direction] : ''
  if (unit === POINTS) return `${start}${size.round(0, Decimal.roundDown).toFixed()} Pts`
  const digits = toFixedPoint(size, precision)
  const text = start + (grouped ? addCommas(digits) : digits)
  if (!code) return text
  return (code === 'before' ? `${currency} ${text}` : `${text} ${currency}`).trim()
}

/** Whether an entry of a wallet answer is the wallet of this id, which the bank may also write as a number. */
export const isWallet = (entry: unknown, id: string) => asText(readOwn(entry, 'pouchExternalId') ?? '') === id

type Pouch = Readonly<Record<string, unknown>>
type BalanceFormat = { balanceKey?: string; currencySymbol: string; precision: number }
type WalletAnswer = { walletResponse?: Readonly<{ data?: unknown }> | null }

export function extractBalance({
  walletResponse,
  findID = 'EMONEY_1',
  balanceKey = 'unusedValueMajor',
  currencySymbol,
  precision,
}: WalletAnswer & BalanceFormat & { findID?: string }): string {
  const pouches = pouchesOf(walletResponse)
  if (!pouches.length) return ''
  const pouch = pouches.find((one) => isWallet(one, findID))
  if (findID === POINTS) return isEmpty(pouch?.[balanceKey]) ? '0' : String(pouch?.[balanceKey])
  if (!pouch) return `${currencySymbol} 0.00`.trim()
  return balanceText([pouch], balanceKey, currencySymbol, precision)
}

/** All money of a wallet answer; loyalty points are no money. */
export function extractTotalBalance({
  walletResponse,
  balanceKey = 'unusedValueMajor',
  currencySymbol,
  precision,
}: WalletAnswer & BalanceFormat): string {
  const pouches = pouchesOf(walletResponse)
  if (!pouches.length) return ''
  const counted = pouches.filter(({ pouchExternalId }) => pouchExternalId !== POINTS)
  return balanceText(counted, balanceKey, currencySymbol, precision)
}

/** The same for one entry of the account's `Wallet` list, which spells its fields differently. */
export function extractUserAccountBalance({
  walletResponse,
  balanceKey = 'UnUsedValueMajor',
  currencySymbol,
  precision,
}: BalanceFormat & { walletResponse?: Readonly<{ Pouch?: unknown }> | null }): string {
  const pouches = toPouches(walletResponse?.Pouch)
  if (!pouches.length) return ''
  const counted = pouches.filter(({ PouchExternalId }) => PouchExternalId !== POINTS)
  return balanceText(counted, balanceKey, currencySymbol, precision)
}

const pouchesOf = (answer: WalletAnswer['walletResponse']) =>
  toPouches((answer?.data as { balanceData?: unknown } | null | undefined)?.balanceData)

const toPouches = (list: unknown): Pouch[] => (Array.isArray(list) ? list.filter(Boolean) : [])

function balanceText(pouches: Pouch[], balanceKey: string, currencySymbol: string, precision: number) {
  let total = new Decimal(0)
  for (const pouch of pouches) {
    const value = pouch[balanceKey]
    const amount = toDecimal(isEmpty(value) ? 0 : value)
    if (!amount) return '' // one pouch unread: the rest would pass for the whole balance
    total = total.plus(amount)
  }
  return `${currencySymbol} ${toFixedPoint(total, precision)}`.trim()
}
