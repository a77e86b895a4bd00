import { Receipt } from '@/core/constants'
import { statusOfRequest } from '@/core/money/statuses'
import type { Status } from '@/core/money/statuses'
import type { HistoryRow } from '@/core/records/serviceNames'
import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { recurrenceText } from '@/banking/records/schedule'
import { wordsOf } from '@/localisation/localised'
import { findText, text } from '@/localisation/strings'
import { getCurrencyCode, moneyText } from '@/store/bindings'
import { readRole } from './groupByDay'
import type { Roles } from './groupByDay'
import type { TwoLines } from './transactionTexts'

const write = (value: unknown) => (isEmpty(value) ? '' : wordsOf(value))
const firstOf = (record: unknown, names: readonly string[]) =>
  write(names.map((name) => readOwn(record, name)).find((value) => !isEmpty(value)))

export function scheduleTexts(row: HistoryRow, roles: Roles): TwoLines {
  const read = (role: string) => readRole(row, roles, role)
  const [payment, amount] = [read('transactionDetail'), read('amount')]
  const parts = [
    firstOf(payment, ['trnnumber', 'mobile', 'trnReference']) || '-',
    firstOf(payment, ['remarks']) || '-',
    firstOf(payment, ['operator']),
  ]
  return {
    title: write(read('name')) || '-',
    amount: amount === undefined ? '' : `${asText(amount)} ${getCurrencyCode(true)}`,
    amountColor: 'moneyIn',
    detail: isRecord(payment) ? parts.filter(Boolean).join(' - ') : '',
    note: recurrenceText(read('occurrenceDetail')) || '-',
  }
}

export function reminderTexts(row: HistoryRow, roles: Roles): TwoLines {
  const read = (role: string) => readRole(row, roles, role)
  const day = (role: string) => {
    const value = write(read(role))
    return value && DateTimeUtils.rewriteDate(value, 'DD MMM YYYY')
  }
  const kinds = read('type')
  return {
    title: write(read('name') ?? read('serviceName')),
    amount: Array.isArray(kinds) ? kinds.map(write).join(' + ') : '',
    amountColor: 'accentText',
    detail: write(read('remark')),
    note: `${day('startDate')} ${text('common.to')} ${day('endDate')}`.trim(),
  }
}

/** The people in a request for money: the first one is in the main lines, the second one below them. */
const parties: Readonly<Record<string, readonly string[]>> = {
  SELF: ['from'],
  OTHERS: ['to'],
  OTHERS_WITH_FROM: ['to', 'from'],
  SELF_WITH_TO: ['from', 'to'],
}

const stateText = (status: Status) =>
  status.detailed === Receipt.StatusDetailed.PENDING ? text('passbook.requestPending') : (findText(status.text) ?? '')

export function requestTexts(row: HistoryRow, roles: Roles): TwoLines {
  const at = (role: string) => write(getValueUsingKey(roles[role], row))
  // The page can also configure the mode itself, instead of a path to it.
  const mode = at('actionOwner') || roles.actionOwner || ''
  const [main, other] = ((readOwn(parties, mode) as readonly string[] | undefined) ?? []).map(
    (party) => [at(`${party}Name`), at(`${party}UserIdentifier`)] as const,
  )
  const code = readRole(row, roles, 'status')
  const status = statusOfRequest(code)
  const amount = at('amount')
  // For people without a name, the number moves into the first line.
  const lines = (main ?? ['', write(readRole(row, roles, 'description'))]).filter(Boolean)
  return {
    above: at('requestType'),
    title: lines[0] ?? '',
    amount: amount && moneyText(amount, { grouped: true, code: 'before' }),
    amountColor: 'text',
    detail: lines[1] ?? '',
    note: code === undefined ? '' : stateText(status),
    noteColor: status.color,
    below: other?.[0] ? other : undefined,
  }
}
