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

/** The status for each of the bank's codes. */
const statusNames = ['Pending', 'Success', 'Failed', 'Reversed', 'Rollback']

const wholeMonths = ['LastMonth', 'Last3Months', 'Last6Months']

/**
 * The first and last day of the period that an option stands for. An option without a value means all days, so this
 * returns nothing. For an unknown option, both are today.
 */
function periodOf({ value }: ReportFilterOption, { from, to }: ReportFilter, today: string): DayRange | undefined {
  if (value === '') return undefined
  if (value === 'CustomDate') return { from: from || today, to: to || today }
  const first = DateTimeUtils.calculateDatesFromNow(value, today)
  const last = wholeMonths.includes(value) ? writeDay(dayjs(today).startOf('month').subtract(1, 'day')) : today
  return { from: first ? DateTimeUtils.convertDate(first) : today, to: last }
}

const chosenOf = ({ categories }: ReportLayout, { chosen }: ReportFilter, type: string) =>
  categories
    .filter(({ categoryType }) => categoryType === type)
    .flatMap(({ options }) => options.filter((option) => chosen.has(option)))

/** Whether the filter offers the user such an option. */
const canSelect = ({ categories }: ReportLayout, type: string, isMeant: (option: ReportFilterOption) => boolean) =>
  categories.some(
    ({ categoryType, isVisible, options }) =>
      categoryType === type && isVisible && options.some((option) => option.enabled && isMeant(option)),
  )

/**
 * The days that the user has selected, or those that the list was opened for if the user can select no others. Returns
 * nothing if they have selected all days, or only a number of rows.
 */
export function chosenDays(layout: ReportLayout, filter: ReportFilter, today: string): DayRange | undefined {
  const { from, to } = filter
  const period = chosenOf(layout, filter, CategoryType.duration).findLast((option) => !rowCount(option))
  if (period) return periodOf(period, filter, today)
  const isFixed = (from || to) && !canSelect(layout, CategoryType.duration, (option) => !rowCount(option))
  return isFixed ? { from: from || today, to: to || today } : undefined
}

const isHidden = ({ input_type }: Field) => input_type === 'hidden'

/** What a field adds to the request. Fields for the first and the last day also send a time. */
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

/** The last day of a month, as the bank wants it. */
const monthEnd = (month: unknown) =>
  start(
    dayjs(DateTimeUtils.convertDate(asText(month), '', 'MM/YYYY'))
      .endOf('month')
      .format('YYYY-MM-DD'),
  )

/** The values of the page's own filter fields. Returns nothing if a visible one has an error. */
function customData({ showsCustomFields }: ReportLayout, filter: ReportFilter, today: string): Data | undefined {
  const engine = openFilter(filter)
  const visible = showsCustomFields ? engine.fields.all.filter((field) => field.isVisible && !neverShows(field)) : []
  if (visible.some((field) => findError(engine, field) !== undefined)) return undefined
  const shown = engine.fields.all.filter((field) => field.options.name !== undefined && field.isVisible)
  const data = Object.assign({}, ...shown.map((field) => entryOf(field, today))) as Data
  return isEmpty(data.statementDate) ? data : { ...data, statementDate: monthEnd(data.statementDate) }
}

type ListRequestInput = {
  layout: ReportLayout
  /** One of `ReportComponentType`, or any other text. */
  type: string
  filter: ReportFilter
  tab?: ReportTab
  user: string
  /** The service that the list was opened for. It counts unless the user can select and deselect it. */
  service?: unknown
  /** Such as "2024-03-05". */
  today: string
}

/** Builds the request for a list. Returns nothing if one of the page's own filter fields has an error. */
export function listRequest({
  layout,
  type,
  filter,
  tab,
  user,
  service: callerService,
  today,
}: ListRequestInput): Data | undefined {
  const custom = customData(layout, filter, today)
  if (!custom) return undefined

  const count = chosenOf(layout, filter, CategoryType.duration).findLast(rowCount)
  const days = chosenDays(layout, filter, today)
  const dates = { FromDate: days ? start(days.from) : '', ToDate: days ? end(days.to) : '' }
  const Limit = filter.chosen.size === 0 ? '30' : ((count && rowCount(count)) ?? '')

  const { body } = listTypeOf(type)
  // The device's id replaces "own" when the request is sent.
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
  const canDeselect = canSelect(layout, CategoryType.service, ({ value }) => value === asText(callerService ?? ''))
  return {
    userIdentifier: user,
    Limit,
    serviceID: service?.id ?? (canDeselect ? '' : (callerService ?? '')),
    TransactionStatus: (status?.value && statusNames[parseIntVal(status.value)]) || '',
    ...dates,
    ...custom,
  }
}
