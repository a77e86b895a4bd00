import { ZERO } from '@/core/money/amount'
import { percentOf, sumBy, totalOf } from '@/core/money/sumBy'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { readCharge } from '@/store/bindings'
import type { Bucket } from './periods'

/** The spending on one service in one bucket, as the bank sends it. */
export type Entry = Readonly<Record<string, unknown>>

/** The format of a key: "0000-aaa" for both "2025-Dec" and "2024-Jan". */
const formatOf = (key: string) => key.replace(/\d/g, '0').replace(/[a-z]/gi, 'a')

/**
 * The position of an entry's bar, or -1. A key in the expected format has the whole date. Of any other key, only the
 * end counts, which several buckets may share.
 */
function positionOf(key: unknown, buckets: readonly Bucket[]) {
  if (isEmpty(key)) return -1
  const parts = asText(key)
    .split('-')
    .map((part) => part.padStart(2, '0'))
  const whole = parts.join('-')
  return formatOf(whole).startsWith(formatOf(buckets[0]?.date ?? '-'))
    ? buckets.findIndex(({ date }) => whole.startsWith(date))
    : buckets.findIndex(({ label }) => parts.at(-1)?.includes(label))
}

/** The spending in a period: the total, by service, and by bucket. Returns nothing if an amount can't be read. */
export function summaryOf(entries: readonly Entry[], buckets: readonly Bucket[], nameOf: (id: string) => string) {
  const amountOf = ({ TransactionAmount }: Entry) => readCharge(TransactionAmount)
  const services = sumBy(entries, ({ Service }) => asText(Service ?? ''), amountOf)
  const sums = sumBy(entries, (entry) => String(positionOf(entry['Year/Month/Week/Hour/Date'], buckets)), amountOf)
  if (!services || !sums) return undefined
  const total = totalOf(services)
  return {
    total,
    services: services.map(({ name: id, amount }) => ({
      // Unchanged, since the bank doesn't accept "17" for 17.
      id: entries.find(({ Service }) => asText(Service ?? '') === id)?.Service ?? '',
      name: nameOf(id),
      amount,
      share: percentOf(amount, total),
    })),
    bars: buckets.map(({ label }, position) => ({
      label,
      value: sums.find(({ name }) => name === String(position))?.amount ?? ZERO,
    })),
  }
}

export type Summary = NonNullable<ReturnType<typeof summaryOf>>
