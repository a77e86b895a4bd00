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

/** The kinds of options that the app can filter by. The bank may configure others. */
export const CategoryType = { duration: '1', status: '2', service: '3' } as const

// Labels and titles are texts, keys or records by language, for `getTitle`.

export type ReportFilterOption = Readonly<{
  /** "" means all. */
  value: string
  /** The value as the bank has written it, as text or number. Services are sent like this. */
  id?: Id
  label: unknown
  /** The icon of a service. */
  image: string
  /** Whether this user can select it. If not, rows still use its label as the name of their service. */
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
    // The bank accepts only one status and one service.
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

/** Links to other screens, as buttons in the toolbar of the list. */
const readLinks = readRecord({
  enabled: readTrue,
  linkConfig: readList(readRecord({ screenName: readText, label: readAny, icon: readText, backgroundColor: readText })),
})

/** The path to the rows in the answer, if the page configures one. */
const readAccess = readRecord({ enabled: readTrue, response_param: readText, valueAsKey: readText })

function readTabs({ component_type, options }: Loose) {
  const { tabs, defaultPosition } = record(options)
  const sorted = enabledSorted(records(tabs), 'display_order')
  const showsTabs = component_type === 'tabmenu' && sorted.length > 0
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
    showsTabs,
    /** Chooses the list even if the menu shows no tabs. Then it may be -1, for none. */
    firstTab: showsTabs ? Math.max(0, first) : first,
  }
}

function readNoRecord(noRecord: unknown) {
  if (!isRecord(noRecord)) return undefined
  const { enabled, default: isOwn, url } = record(noRecord.image)
  const picture = isOwn === true ? undefined : text(url)
  return { message: noRecord.message, hasPicture: enabled !== false && picture !== '', picture }
}

/** Reads the bank's configuration of a list for users of this type. Returns nothing if it doesn't describe the rows. */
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
    /** Whether there is a chart above the rows. */
    withChart: record(chart_configuration).withChart === true,
    links: (links?.enabled && links.linkConfig) || [],
    /** The path of the list. If it is "", the selected tab or the app has one. */
    url: text(url),
    access: readAccess(rest.access_response),
    /** For each role in a row, such as its id, the name of the member with the value. */
    roles: Object.fromEntries(Object.entries(record(field_configuration)).map(([role, name]) => [role, text(name)])),
    /** The lines of a row, for kinds of lists that configure each line. */
    fields: readCardFields(field_configuration) ?? [],
    hasFilter: isRecord(filter),
    /** Whether the user can filter a list of managed users. */
    hasServiceFilter: flags.serviceFilter === true,
    categories: records(category).map((one) => readCategory(one, userType)),
    customFields: rows,
    showsCustomFields: customFilter === true && rows.length > 0,
    summary: { duration: flags.durationFilter === true, status: flags.statusFilter === true },
    /** The actions as configured. Each kind of list reads them in its own way, for example with `pageActions`. */
    action: { view: record(view), edit: record(edit), delete: record(remove), add: record(add) },
    ...readTabs(record(tab_menu_configuration)),
    noRecord: readNoRecord(rest.noRecord),
  }
}

export type ReportLayout = NonNullable<ReturnType<typeof readReportLayout>>
