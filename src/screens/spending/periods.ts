import dayjs from 'dayjs'
import type { Dayjs } from 'dayjs'
import type { TranslationKey } from '@/localisation/strings'

/** The bars of the chart: the format of their labels, and the format in which the bank dates an amount. */
const byMonth = { bucket: 'month', label: 'MMM', date: 'YYYY-MMM', viewBy: '1' } as const
const byDay = { bucket: 'day', label: 'DD', date: 'YYYY-MM-DD', viewBy: '2' } as const
const byHour = { bucket: 'hour', label: 'HH', date: 'YYYY-MM-DD-HH', viewBy: '3' } as const

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)
const upTo = (last: number) => () => range(1, last)

type Row = Readonly<{
  /** The name of the page's switch for this period. */
  on: string
  /** Years, or numbers of units. */
  options: (now: Dayjs) => readonly number[]
  unit: 'year' | 'month' | 'week' | 'day' | 'hour'
  /** The title of the list of options. */
  title: TranslationKey
  /** A part of the keys of the options' texts. Years are shown as numbers. */
  word?: 'Month' | 'Week' | 'Day' | 'Hour'
}> &
  (typeof byMonth | typeof byDay | typeof byHour)

/** The periods that the user can choose, in the order of their tabs. */
export const periods = {
  yearly: {
    on: 'isShowYear',
    options: (now) => range(2010, now.year()),
    unit: 'year',
    title: 'common.selectYears',
    ...byMonth,
  },
  monthly: {
    on: 'isShowMonth',
    options: upTo(12),
    unit: 'month',
    title: 'common.selectMonths',
    word: 'Month',
    ...byMonth,
  },
  weekly: {
    on: 'isShowWeek',
    options: upTo(4),
    unit: 'week',
    title: 'common.selectWeeks',
    word: 'Week',
    ...byDay,
  },
  daily: {
    on: 'isShowDay',
    // In February, as many as January has.
    options: (now) => range(1, now.daysInMonth() < 30 ? 31 : now.daysInMonth()),
    unit: 'day',
    title: 'common.selectDays',
    word: 'Day',
    ...byDay,
  },
  hourly: {
    on: 'isShowHours',
    options: upTo(24),
    unit: 'hour',
    title: 'common.selectHours',
    word: 'Hour',
    ...byHour,
  },
} satisfies Readonly<Record<string, Row>>

export type PeriodName = keyof typeof periods
export type Bucket = Readonly<{ label: string; date: string }>
export type Period = Readonly<{ from: string; to: string; buckets: readonly Bucket[]; range: string }>

/** The option that is chosen first: this year, or the last month, week, day or hour. */
export function firstOption(name: PeriodName, now: Dayjs) {
  const options = periods[name].options(now)
  return (name === 'yearly' ? options.at(-1) : options[0]) ?? 1
}

/** Whole units before the current one. The current year and the last hours end now. */
function limitsOf(unit: Row['unit'], option: number, now: Dayjs): [from: Dayjs, to: Dayjs] {
  if (unit === 'year') {
    const year = dayjs(`${option}-01-01`)
    return [year, option === now.year() ? now : year.endOf('year')]
  }
  const from = now.subtract(option, unit)
  return unit === 'hour' ? [from, now] : [from.startOf(unit), now.subtract(1, unit).endOf(unit)]
}

const DAY = 'DD MMMM YYYY'

/** The start has a month and a year only if they differ from those of the end. */
function rangeOf(unit: Row['unit'], from: Dayjs, to: Dayjs) {
  if (unit === 'hour') {
    const day = from.isSame(to, 'day') ? '' : `${to.format(DAY)} - `
    return `${from.format(DAY)} - ${from.format('HH')}hrs to ${day}${to.format('HH')}hrs`
  }
  if (from.isSame(to, 'day')) return to.format(DAY)
  const start = from.isSame(to, 'month') ? 'DD' : from.isSame(to, 'year') ? 'DD MMMM' : DAY
  return `${from.format(start)} - ${to.format(DAY)}`
}

/** Uses the phone's clock, and English names as the bank does. */
export function periodOf(name: PeriodName, option: number, now: Dayjs): Period {
  const { unit, bucket, label, date } = periods[name]
  const [from, to] = limitsOf(unit, option, now)
  const buckets: Bucket[] = []
  for (let start = from.startOf(bucket); !start.isAfter(to); start = start.add(1, bucket)) {
    buckets.push({ label: start.format(label), date: start.format(date) })
  }
  const write = (moment: Dayjs) => moment.format('YYYY-MM-DD HH:mm:ss.000')
  return { from: write(from), to: write(to), buckets, range: rangeOf(unit, from, to) }
}
