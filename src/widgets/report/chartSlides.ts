import { POINTS } from '@/core/money/amounts'
import { sumBy, totalOf } from '@/core/money/sumBy'
import type { HistoryRow } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { text } from '@/localisation/strings'
import { readCharge } from '@/store/bindings'
import { readRole } from './groupByDay'
import type { Roles } from './groupByDay'

const statusTexts = { Pending: 'passbook.pending', Success: 'common.success', Failed: 'common.failed' } as const

const nameOfStatus = (status: string) =>
  Object.hasOwn(statusTexts, status) ? text(statusTexts[status as keyof typeof statusTexts]) : status

/**
 * Adds up the rows of a list by service, by direction and by status. Loyalty points don't count. Undefined if there is
 * no money in the list, or if an amount can't be read.
 */
export function chartSlides(all: readonly HistoryRow[], roles: Roles) {
  const rows = all.filter(({ Unit }) => Unit !== POINTS)
  const read = (row: HistoryRow, role: string) => asText(readRole(row, roles, role) ?? '')
  const by = (nameOf: (row: HistoryRow) => string) =>
    sumBy(rows, nameOf, (row) => readCharge(readRole(row, roles, 'amount')))
  const services = by((row) => read(row, 'serviceName'))
  const directions = by((row) => text(read(row, 'transactionType') === 'CR' ? 'passbook.in' : 'passbook.out'))
  const statuses = by((row) => nameOfStatus(read(row, 'statusImage')))
  if (!services || !directions || !statuses) return undefined
  const total = totalOf(services)
  if (total.eq(0)) return undefined
  return {
    total,
    slides: [
      { title: text('common.service'), sums: services },
      { title: `${text('passbook.in')} / ${text('passbook.out')}`, sums: directions },
      { title: text('common.status'), sums: statuses },
    ],
  } as const
}

export type ChartSlides = NonNullable<ReturnType<typeof chartSlides>>
