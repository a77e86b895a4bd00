import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { mapFields } from '@/forms/page/mapFields'
import type { FieldRow } from '@/forms/page/types'
import { createEngine } from '@/forms/open/engine'
import { parseResponse } from '@/forms/page/parseResponse'
import { CategoryType } from './layout'
import type { ReportFilterCategory, ReportFilterOption, ReportLayout } from './layout'

/** The filter of a list, as the user has set it. */
export type ReportFilter = Readonly<{
  chosen: ReadonlySet<ReportFilterOption>
  /** The days for the option "CustomDate", such as "2024-03-05". "" means today. */
  from: string
  to: string
  fields: readonly FieldRow[]
}>

export type DayRange = Pick<ReportFilter, 'from' | 'to'>

/** Opens the filter's own fields as a form, which knows which of them are visible. */
export const openFilter = ({ fields }: ReportFilter) =>
  createEngine({ ...parseResponse([]), page_field_configuration: fields }, {})

type Request = Readonly<Record<string, unknown>>

/** The number of rows that an option stands for. Returns nothing if it stands for a period. */
export const rowCount = ({ value }: ReportFilterOption) =>
  value === 'Last30Transaction' ? '30' : /^\d+$/.test(value) ? value : undefined

const dayOf = (value: unknown) => (isEmpty(value) ? '' : DateTimeUtils.convertDate(asText(value)))

/** The filter when the list opens. `callerRequest` is the list's first request, if the previous screen has set one. */
export function firstFilter({ categories, customFields }: ReportLayout, callerRequest: Request = {}): ReportFilter {
  const [from, to] = [dayOf(callerRequest.FromDate), dayOf(callerRequest.ToDate)]
  const optionsOf = (type: string) =>
    categories.filter(({ categoryType }) => categoryType === type).flatMap(({ options }) => options)
  const durations = optionsOf(CategoryType.duration)
  const isCount = (option: ReportFilterOption) =>
    isEmpty(callerRequest.Limit) ? rowCount(option) !== undefined : rowCount(option) === asText(callerRequest.Limit)
  const counts = durations.filter(isCount)
  const chosen = [
    from || to
      ? durations.find(({ value }) => value === 'CustomDate')
      : (counts.findLast(({ enabled }) => enabled) ?? counts.at(-1)),
    ...optionsOf(CategoryType.service).filter(
      ({ value }) => value !== '' && !isEmpty(callerRequest.serviceID) && value === asText(callerRequest.serviceID),
    ),
  ]
  return { chosen: new Set(chosen.filter((option) => option !== undefined)), from, to, fields: customFields }
}

/** Selects an option, or deselects it. With a `range`, the user has just chosen its days, so it stays selected. */
export function chooseFilter(
  filter: ReportFilter,
  { options, isMultiSelect }: ReportFilterCategory,
  option: ReportFilterOption,
  range?: DayRange,
): ReportFilter {
  const replaced = isMultiSelect ? [option] : options
  const chosen = new Set([...filter.chosen].filter((one) => !replaced.includes(one)))
  if (range || !filter.chosen.has(option)) chosen.add(option)
  return { ...filter, ...range, chosen }
}

/** Deselects hidden options when the user confirms the filter, since they can't do it themselves. Before, these count. */
export function confirmFilter(filter: ReportFilter, { categories }: ReportLayout): ReportFilter {
  const hidden = categories.flatMap(({ isVisible, options }) => options.filter(({ enabled }) => !isVisible || !enabled))
  return {
    ...filter,
    chosen: new Set([...filter.chosen].filter((option) => !hidden.includes(option))),
    // A list that is still loading won't get its answer after the panel has closed. The next panel loads it again.
    fields: mapFields(filter.fields, ({ options }) => (options.status === 'loading' ? { status: undefined } : {})),
  }
}

const blank = { defaultValue: '', updatedValue: '', selectedValue: undefined, isDisabled: false }

/** Deselects all options and clears all fields. The bank's values in hidden fields stay. */
export const clearFilter = ({ customFields }: ReportLayout): ReportFilter => ({
  chosen: new Set(),
  from: '',
  to: '',
  fields: mapFields(customFields, ({ input_type, options }) =>
    [input_type, options.type].includes('hidden') ? {} : blank,
  ),
})
