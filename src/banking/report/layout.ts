import { parseIntVal } from '@/core/values/convert'
import { readAny, readId, readList, readRecord, readText, readTrue, readValue } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { enabledSorted } from '@/core/values/sortArray'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { parseResponse } from '@/forms/page/parseResponse'
import { readCardFields } from '@/forms/options/fieldOptions'
import { readUtilities } from '@/forms/options/receiptOptions'
import type { FieldRow } from '@/forms/page/types'

type Loose = Readonly<Record<string, unknown>>

/** Kinds of options that the bank can filter by. It may show others. */
export const CategoryType = { duration: '1', status: '2', service: '3' } as const

// Labels and titles are texts, keys or records by language, for `getTitle`.

export type ReportFilterOption = Readonly<{
  /** "" stands for all. */
  value: string
  /** The same as the bank wrote it. Services go back so. */
  id?: Id
  label: unknown
  /** Icon of a service. */
  image: string
  /** Whether this user can choose it. All others still name the services in the rows. */
  enabled: boolean
}>

export type ReportFilterCategory = Readonly<{
  categoryType: string
  categoryName: unknown
  isMultiSelect: boolean
  isVisible: boolean
  options: readonly ReportFilterOption[]
}>

export type ReportTab = Readonly<{ name: unknown; defaultValue: string; url: string; page_id: string }>

const record = (value: unknown): Loose => (isRecord(value) ? value : {})
const records = (value: unknown) => (Array.isArray(value) ? value.filter(isRecord) : [])
const text = (value: unknown) => readText(value) ?? ''

const isFor = (userType: string, types: unknown) =>
  userType === '' || !Array.isArray(types) || types.length === 0 || types.map(readValue).includes(userType)

function readCategory({ categoryType, categoryName, ...rest }: Loose, userType: string): ReportFilterCategory {
  const type = text(categoryType)
  return {
    categoryType: type,
    categoryName,
    // The bank takes one status and one service only.
    isMultiSelect: rest.isMultiSelect === true && type !== CategoryType.status && type !== CategoryType.service,
    isVisible: rest.isVisible !== false,
    options: records(rest.options).map(({ value, label, image, enabled, userType: types }) => ({
      value: text(value),
      id: readId(value),
      label,
      image: text(image),
      enabled: enabled === true && isFor(userType, types),
    })),
  }
}

/** Further ways on from a list, each a button in its toolbar. */
const readLinks = readRecord({
  enabled: readTrue,
  linkConfig: readList(readRecord({ screenName: readText, label: readAny, icon: readText, backgroundColor: readText })),
})

/** Where the rows lie in the answer, if the page says so. */
const readAccess = readRecord({ enabled: readTrue, response_param: readText, valueAsKey: readText })

function readTabs({ component_type, options }: Loose) {
  const { tabs, defaultPosition } = record(options)
  const sorted = component_type === 'tabmenu' ? enabledSorted(records(tabs), 'display_order') : []
  const first = sorted.findLastIndex(
    ({ display_order, defaultValue }) =>
      !isEmpty(defaultValue) && parseIntVal(display_order) === parseIntVal(defaultPosition),
  )
  return {
    tabs: sorted.map(({ name, defaultValue, url, page_id }): ReportTab => ({
      name,
      defaultValue: text(defaultValue),
      url: text(url),
      page_id: text(page_id),
    })),
    firstTab: Math.max(0, first),
  }
}

function readNoRecord(noRecord: unknown) {
  if (!isRecord(noRecord)) return undefined
  const { enabled, default: isOwn, url } = record(noRecord.image)
  const picture = isOwn === true ? undefined : text(url)
  return { message: noRecord.message, hasPicture: enabled !== false && picture !== '', picture }
}

/**
 * A page that lists records, as the bank configured it for users of this type. Nothing if it doesn't say what its rows
 * hold.
 */
export function readReportLayout(layout: unknown, userType = '') {
  const { page_title, utilities, report_configuration, extraHeaderLinks, chart_configuration } = record(layout)
  const { url, filter, action, field_configuration, tab_menu_configuration, ...rest } = record(report_configuration)
  if (!isRecord(field_configuration) && !Array.isArray(field_configuration)) return undefined
  const { category, customFields, customFilter, ...flags } = record(filter)
  const { view, edit, delete: remove, add } = record(action)
  const rows: readonly FieldRow[] = parseResponse(records(customFields)).page_field_configuration
  const links = readLinks(extraHeaderLinks)
  return {
    page_title,
    utilities: readUtilities(utilities),
    /** Whether a chart stands above the rows. */
    withChart: record(chart_configuration).withChart === true,
    links: (links?.enabled && links.linkConfig) || [],
    /** Path of the list; "" for that of the selected tab, or the app's own. */
    url: text(url),
    access: readAccess(rest.access_response),
    /** Which member of a row plays which part. */
    roles: Object.fromEntries(Object.entries(record(field_configuration)).map(([role, name]) => [role, text(name)])),
    /** The lines of a row, in kinds of lists that name them one by one. */
    fields: readCardFields(field_configuration) ?? [],
    hasFilter: isRecord(filter),
    /** Managed users can be filtered only if the page says so. */
    hasServiceFilter: flags.serviceFilter === true,
    categories: records(category).map((one) => readCategory(one, userType)),
    customFields: rows,
    showsCustomFields: customFilter === true && rows.length > 0,
    summary: { duration: flags.durationFilter === true, status: flags.statusFilter === true },
    /** As configured. Each kind of list has its own way to read them, such as `pageActions`. */
    action: { view: record(view), edit: record(edit), delete: record(remove), add: record(add) },
    ...readTabs(record(tab_menu_configuration)),
    noRecord: readNoRecord(rest.noRecord),
  }
}

export type ReportLayout = NonNullable<ReturnType<typeof readReportLayout>>
