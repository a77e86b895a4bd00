import { ZERO } from '@/core/money/amount'
import { percentOf, sumBy, totalOf } from '@/core/money/sumBy'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { readCharge } from '@/store/bindings'
import type { Bucket } from './periods'

/** What went out for one service in one bucket, as the bank sends it. */
export type Entry = Readonly<Record<string, unknown>>

/** "2025-Dec" is written as "2024-Jan" is. */
const shapeOf = (key: string) => key.replace(/\d/g, '0').replace(/[a-z]/gi, 'a')

/**
 * The place of an entry's bar, or -1. A key that holds the whole date goes by it; of any other the end counts, which
 * several buckets may share.
 */
function placeOf(key: unknown, buckets: readonly Bucket[]) {
  if (isEmpty(key)) return -1
  const parts = asText(key)
    .split('-')
    .map((part) => part.padStart(2, '0'))
  const whole = parts.join('-')
  return shapeOf(whole).startsWith(shapeOf(buckets[0]?.date ?? '-'))
    ? buckets.findIndex(({ date }) => whole.startsWith(date))
    : buckets.findIndex(({ label }) => parts.at(-1)?.includes(label))
}

/** What a period comes to: in all, by service, and by bucket. Nothing if an amount can't be read. */
export function summaryOf(entries: readonly Entry[], buckets: readonly Bucket[], nameOf: (id: string) => string) {
  const amountOf = ({ TransactionAmount }: Entry) => readCharge(TransactionAmount)
  const services = sumBy(entries, ({ Service }) => asText(Service ?? ''), amountOf)
  const sums = sumBy(entries, (entry) => String(placeOf(entry['Year/Month/Week/Hour/Date'], buckets)), amountOf)
  if (!services || !sums) return undefined
  const total = totalOf(services)
  return {
    total,
    services: services.map(({ name: id, amount }) => ({
      // As it came: the bank doesn't take "17" for 17.
      id: entries.find(({ Service }) => asText(Service ?? '') === id)?.Service ?? '',
      name: nameOf(id),
      amount,
      share: percentOf(amount, total),
    })),
    bars: buckets.map(({ label }, place) => ({
      label,
      value: sums.find(({ name }) => name === String(place))?.amount ?? ZERO,
    })),
  }
}

export type Summary = NonNullable<ReturnType<typeof summaryOf>>
