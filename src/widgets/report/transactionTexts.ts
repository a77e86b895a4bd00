import { asText } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import type { UiColor } from '@/core/theme/uiColors'
import type { HistoryRow } from '@/core/records/serviceNames'
import { lookOfCode, standsOut, statusOf } from '@/core/money/statuses'
import type { Status } from '@/core/money/statuses'
import { isEmpty } from '@/core/values/validators'
import { wordsOf } from '@/localisation/localised'
import { findText, text } from '@/localisation/strings'
import { moneyText, readAmount } from '@/store/bindings'
import { readRole } from './groupByDay'
import type { Roles } from './groupByDay'

/** The texts of a transaction in a list: two at the start of the row, and two at its end. */
export type TwoLines = Readonly<{
  /** For `resolveIcon`. */
  icon?: string
  /** Undefined for the picture of a service, which has its own colours. */
  iconColor?: UiColor
  title: string
  detail: string
  amount: string
  amountColor: UiColor
  note: string
  noteColor?: UiColor
  /** A separate line above the others. */
  above?: string
  /** One more line below them: its start and its end. */
  below?: readonly [start: string, end: string]
  /** The meaning of the icon or the colour, for screen readers. */
  status?: string
}>

type Look = Pick<TwoLines, 'icon' | 'iconColor' | 'status'>
type Read = (role: string) => unknown

const timeOf = (value: unknown) =>
  value !== undefined && DateTimeUtils.isValid(asText(value)) ? DateTimeUtils.convertTime(asText(value), 'hh:mm a') : ''

/** The titles of rows that belong to a payment, but aren't the payment itself. */
const unitNames = { FEES: 'passbook.fees', COMMISSION: 'common.commission' } as const

function serviceText({ Unit }: HistoryRow, read: Read) {
  const name = asText(Unit)
  return Object.hasOwn(unitNames, name) ? text(unitNames[name as keyof typeof unitNames]) : wordsOf(read('serviceName'))
}

const drawn = ({ icon, iconColor }: Pick<Status, 'icon' | 'iconColor'>): Look => ({ icon, iconColor })

/** The icon for the code in `status`. */
function lookByCode(read: Read): Look {
  const code = read('status')
  if (code === undefined) return drawn(statusOf(undefined))
  const look = lookOfCode(code)
  return look ? { ...drawn(look), status: look.text && findText(look.text) } : {}
}

/** The icon for the word in `statusImage`. Some lists support only the `known` words. */
function lookByWord(read: Read, known?: readonly string[]): Look {
  const word = read('statusImage')
  if (word === undefined) return lookByCode(read)
  const status = statusOf(known && !known.includes(asText(word).toLowerCase()) ? undefined : word)
  return { ...drawn(status), status: findText(status.text) }
}

const hasPicture = ({ serviceIcon }: HistoryRow, word: unknown) =>
  word !== undefined && !isEmpty(serviceIcon) && !standsOut(word)

export function passbookTexts(row: HistoryRow, roles: Roles): TwoLines {
  const read: Read = (role) => readRole(row, roles, role)
  const look = lookByWord(read)
  const [amount, type, balance] = [read('amount'), read('transactionType'), read('balance')]
  const isSigned = amount !== undefined && type !== undefined
  const sign = type === 'CR' ? 'in' : 'out'
  return {
    ...look,
    ...(hasPicture(row, read('statusImage')) && { icon: asText(row.serviceIcon), iconColor: undefined }),
    title: serviceText(row, read),
    detail: timeOf(read('timeCreated')),
    amount: moneyText(amount, { sign: isSigned ? sign : undefined, grouped: true, code: 'after', unit: row.Unit }),
    amountColor: isSigned ? (sign === 'in' ? 'moneyIn' : 'moneyOut') : 'text',
    note:
      balance === undefined
        ? ''
        : `${text('passbook.balance')} ${moneyText(balance, { grouped: true, code: 'before', unit: row.Unit })}`,
  }
}

/** For a table with two columns. */
export function tableTexts(
  row: HistoryRow,
  roles: Roles,
): Pick<TwoLines, 'title' | 'amount' | 'amountColor' | 'status'> {
  const read: Read = (role) => readRole(row, roles, role)
  const [amount, type] = [read('amount'), read('transactionType')]
  const texts = {
    title: serviceText(row, read),
    amount: amount === undefined ? '' : moneyText(amount, { grouped: true, code: 'bracketed' }),
  }
  if (type === undefined) return { ...texts, amountColor: 'text' }
  // The amount has no sign, so screen readers say what its colour means.
  return type === 'CR'
    ? { ...texts, amountColor: 'moneyIn', status: text('passbook.credited') }
    : { ...texts, amountColor: 'moneyOut', status: text('passbook.debited') }
}

/** The sign of the amount shows whether money came in. */
function ownAmount(value: unknown): Pick<TwoLines, 'amount' | 'amountColor'> {
  if (value === undefined) return { amount: '', amountColor: 'moneyIn' }
  const amount = readAmount(value)
  return {
    amount: moneyText(value, { sign: 'own', code: 'bracketed' }),
    amountColor: amount ? (amount.lt(0) ? 'moneyOut' : 'moneyIn') : 'text',
  }
}

export function favouriteTexts(row: HistoryRow, roles: Roles): TwoLines {
  const read: Read = (role) => readRole(row, roles, role)
  const [service, to, created] = [wordsOf(read('serviceName')), wordsOf(read('to')), wordsOf(read('timeCreated'))]
  return {
    ...lookByWord(read, ['success', 'failed', 'pending']),
    ...ownAmount(read('amount')),
    title: service ? `${service} ${text('common.to')} ${to || '-'}` : '-',
    detail: timeOf(created),
    note: created && DateTimeUtils.rewriteDate(created, 'DD MMM YYYY'),
  }
}

export function plainTexts(row: HistoryRow, roles: Roles): TwoLines {
  const read: Read = (role) => readRole(row, roles, role)
  const balance = read('balance')
  return {
    ...lookByCode(read),
    ...ownAmount(read('trnAmount')),
    title: wordsOf(read('heading')),
    detail: timeOf(read('timeCreated')),
    note:
      balance === undefined
        ? ''
        : `${text('passbook.balance')} ${moneyText(balance, { grouped: true, code: 'after' })}`,
  }
}
