import dayjs from 'dayjs'
import type { Dayjs } from 'dayjs'
import { DateTimeUtils } from '@/core/time/dateTime'
import { asText, parseIntVal } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import type { Field } from '@/forms/open/field'
import { isHidden as neverShows } from '@/forms/page/isHidden'
import { prefixedValue } from '@/forms/request/buildRequest'
import { findError } from '@/forms/open/validateComponents'
import { getTitle } from '@/localisation/localised'
import { openFilter, rowCount } from './filter'
import type { DayRange, ReportFilter } from './filter'
import { CategoryType } from './layout'
import type { ReportFilterOption, ReportLayout, ReportTab } from './layout'
import { listTypeOf } from './listTypes'

type Data = Readonly<Record<string, unknown>>

const writeDay = (date: Dayjs) => date.format('YYYY-MM-DD')
const start = (day: string) => `${day} 00:00:00.000`
const end = (day: string) => `${day} 23:59:59.000`

/** By the bank's code. */
const statusNames = ['Pending', 'Success', 'Failed', 'Reversed', 'Rollback']

const wholeMonths = ['LastMonth', 'Last3Months', 'Last6Months']

/** First and last day of what an option stands for; of an unknown one, the present day. */
function periodOf({ value }: ReportFilterOption, { from, to }: ReportFilter, today: string): DayRange {
  if (value === 'CustomDate') return { from: from || today, to: to || today }
  const first = DateTimeUtils.calculateDatesFromNow(value, today)
  const last = wholeMonths.includes(value) ? writeDay(dayjs(today).startOf('month').subtract(1, 'day')) : today
  return { from: first ? DateTimeUtils.convertDate(first) : today, to: last }
}

const chosenOf = ({ categories }: ReportLayout, { chosen }: ReportFilter, type: string) =>
  categories
    .filter(({ categoryType }) => categoryType === type)
    .flatMap(({ options }) => options.filter((option) => chosen.has(option)))

/** The days that the user has chosen; nothing if only a number of rows is. */
export function chosenDays(layout: ReportLayout, filter: ReportFilter, today: string): DayRange | undefined {
  const period = chosenOf(layout, filter, CategoryType.duration).findLast((option) => !rowCount(option))
  return period && periodOf(period, filter, today)
}

const isHidden = ({ input_type }: Field) => input_type === 'hidden'

/** A field's entry, by the name under which the bank expects days. */
function entryOf(field: Field, today: string): Data {
  const { name = '', defaultValue, selectedValue } = field.options
  const value = isHidden(field) ? defaultValue : prefixedValue(field)
  const day = () => (isHidden(field) ? today : DateTimeUtils.convertDate(asText(value), '', field.options.format))
  if (!isHidden(field) && isEmpty(value)) return {}
  if (name.toLowerCase() === 'fromdate') return { [name]: start(day()) }
  if (name.toLowerCase() === 'todate') return { [name]: end(day()) }
  return {
    [name]: value,
    ...(field.input_type === 'select' && { operatorValue: getTitle(selectedValue?.name) || undefined }),
  }
}

/** The bank wants the last day of the month. */
const monthEnd = (month: unknown) =>
  start(
    dayjs(DateTimeUtils.convertDate(asText(month), '', 'MM/YYYY'))
      .endOf('month')
      .format('YYYY-MM-DD'),
  )

/** What the custom fields add; nothing if one of them isn't filled in rightly. What nobody sees, nobody can mend. */
function customData({ showsCustomFields }: ReportLayout, filter: ReportFilter, today: string): Data | undefined {
  const engine = openFilter(filter)
  const seen = showsCustomFields ? engine.fields.all.filter((field) => field.isVisible && !neverShows(field)) : []
  if (seen.some((field) => findError(engine, field) !== undefined)) return undefined
  const shown = engine.fields.all.filter((field) => field.options.name !== undefined && field.isVisible)
  const data = Object.assign({}, ...shown.map((field) => entryOf(field, today))) as Data
  return isEmpty(data.statementDate) ? data : { ...data, statementDate: monthEnd(data.statementDate) }
}

type Asked = {
  layout: ReportLayout
  /** One of `ReportComponentType`, or any other text. */
  type: string
  filter: ReportFilter
  tab?: ReportTab
  user: string
  /** The one that the list was opened for. It stays where the page offers none to choose. */
  service?: unknown
  /** As "2024-03-05". */
  today: string
}

/** What the bank is asked for. Nothing if a custom field isn't filled in rightly. */
export function listRequest({ layout, type, filter, tab, user, service: opened, today }: Asked): Data | undefined {
  const custom = customData(layout, filter, today)
  if (!custom) return undefined

  const count = chosenOf(layout, filter, CategoryType.duration).findLast(rowCount)
  const days = chosenDays(layout, filter, today)
  const dates = { FromDate: days ? start(days.from) : '', ToDate: days ? end(days.to) : '' }
  const Limit = filter.chosen.size === 0 ? '30' : ((count && rowCount(count)) ?? '')

  const { body } = listTypeOf(type)
  // The device's own id takes the place of this one.
  if (body === 'notifications') return { userIdentifier: user, Limit, ...dates, deviceId: 'own' }
  if (body === 'requests') {
    return {
      userIdentifier: user,
      status: '1',
      ...(tab?.defaultValue && { actionOwner: tab.defaultValue }),
      Limit,
      ...dates,
    }
  }
  const [status] = chosenOf(layout, filter, CategoryType.status)
  const [service] = chosenOf(layout, filter, CategoryType.service)
  const offersServices = layout.categories.some(({ categoryType }) => categoryType === CategoryType.service)
  return {
    userIdentifier: user,
    Limit,
    serviceID: service?.id ?? (offersServices ? '' : (opened ?? '')),
    TransactionStatus: (status?.value && statusNames[parseIntVal(status.value)]) || '',
    ...dates,
    ...custom,
  }
}
