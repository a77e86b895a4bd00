import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { mapFields } from '@/forms/page/mapFields'
import type { FieldRow } from '@/forms/page/types'
import { createEngine } from '@/forms/open/engine'
import { parseResponse } from '@/forms/page/parseResponse'
import { CategoryType } from './layout'
import type { ReportFilterCategory, ReportFilterOption, ReportLayout } from './layout'

/** What the user narrows a list down to. */
export type ReportFilter = Readonly<{
  chosen: ReadonlySet<ReportFilterOption>
  /** The days behind the option "CustomDate", as "2024-03-05"; "" for the present day. */
  from: string
  to: string
  fields: readonly FieldRow[]
}>

export type DayRange = Pick<ReportFilter, 'from' | 'to'>

/** Its fields as those of an open page, which knows the ones in sight. */
export const openFilter = ({ fields }: ReportFilter) =>
  createEngine({ ...parseResponse([]), page_field_configuration: fields }, {})

type Request = Readonly<Record<string, unknown>>

/** How many rows a duration stands for; nothing for a period. */
export const rowCount = ({ value }: ReportFilterOption) =>
  value === 'Last30Transaction' ? '30' : /^\d+$/.test(value) ? value : undefined

const dayOf = (value: unknown) => (isEmpty(value) ? '' : DateTimeUtils.convertDate(asText(value)))

/** What is chosen when the list opens. `opener` is the list's first request, if another screen gave it. */
export function firstFilter({ categories, customFields }: ReportLayout, opener: Request = {}): ReportFilter {
  const [from, to] = [dayOf(opener.FromDate), dayOf(opener.ToDate)]
  const optionsOf = (type: string) =>
    categories.filter(({ categoryType }) => categoryType === type).flatMap(({ options }) => options)
  const durations = optionsOf(CategoryType.duration)
  const isCount = (option: ReportFilterOption) =>
    isEmpty(opener.Limit) ? rowCount(option) !== undefined : rowCount(option) === asText(opener.Limit)
  const counts = durations.filter(isCount)
  const chosen = [
    from || to
      ? durations.find(({ value }) => value === 'CustomDate')
      : (counts.findLast(({ enabled }) => enabled) ?? counts.at(-1)),
    ...optionsOf(CategoryType.service).filter(
      ({ value }) => value !== '' && !isEmpty(opener.serviceID) && value === asText(opener.serviceID),
    ),
  ]
  return { chosen: new Set(chosen.filter((option) => option !== undefined)), from, to, fields: customFields }
}

/** A pressed option; a second press takes it back. With a range, the user has just given its days. */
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

/** Leaves out what the user can't see, and so can't take back. Until then it counts. */
export function confirmFilter(filter: ReportFilter, { categories }: ReportLayout): ReportFilter {
  const hidden = categories.flatMap(({ isVisible, options }) => options.filter(({ enabled }) => !isVisible || !enabled))
  return {
    ...filter,
    chosen: new Set([...filter.chosen].filter((option) => !hidden.includes(option))),
    // The answer to a list that is still on its way goes with the panel. The next panel asks anew.
    fields: mapFields(filter.fields, ({ options }) => (options.status === 'loading' ? { status: undefined } : {})),
  }
}

const blank = { defaultValue: '', updatedValue: '', selectedValue: undefined, isDisabled: false }

/** Nothing is chosen or filled in. What the bank fixed in hidden fields stays. */
export const clearFilter = ({ customFields }: ReportLayout): ReportFilter => ({
  chosen: new Set(),
  from: '',
  to: '',
  fields: mapFields(customFields, ({ input_type, options }) =>
    [input_type, options.type].includes('hidden') ? {} : blank,
  ),
})
