import { parseIntVal } from '@/core/values/convert'
import { readText } from '@/core/values/readers'
import { enabledSorted } from '@/core/values/sortArray'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { parseResponse } from '@/forms/page/parseResponse'
import { readUtilities } from '@/forms/page/receiptOptions'
import type { FieldRow } from '@/forms/page/types'

type Loose = Readonly<Record<string, unknown>>

/** Kinds of options that the bank can filter by. It may show others. */
export const CategoryType = { duration: '1', status: '2', service: '3' } as const

// Labels and titles are texts, keys or records by language, for `getTitle`.

export type ReportFilterOption = Readonly<{
  /** "" stands for all. */
  value: string
  label: unknown
  /** Icon of a service. */
  image: string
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
  userType === '' || !Array.isArray(types) || types.length === 0 || types.includes(userType)

function readCategory({ categoryType, categoryName, ...rest }: Loose, userType: string): ReportFilterCategory {
  const type = text(categoryType)
  return {
    categoryType: type,
    categoryName,
    // The bank takes one status and one service only.
    isMultiSelect: rest.isMultiSelect === true && type !== CategoryType.status && type !== CategoryType.service,
    isVisible: rest.isVisible !== false,
    options: records(rest.options)
      .filter((option) => isFor(userType, option.userType))
      .map(({ value, label, image, enabled }) => ({
        value: text(value),
        label,
        image: text(image),
        enabled: enabled === true,
      })),
  }
}

/** What a press on a row opens. */
function readView({ enabled, page_id, screen_name }: Loose) {
  const [page, screen] = [text(page_id), text(screen_name)]
  return enabled === true && page && screen ? { page_id: page, screen_name: screen } : undefined
}

/** How rows are deleted. With a question of the bank's own, which it doesn't give, they can't be. */
function readDelete({ enabled, url, isConfimDialogue }: Loose) {
  const asks = record(isConfimDialogue)
  const hasQuestion = asks.default === true || !isEmpty(asks.custom)
  if (enabled !== true || (asks.enabled === true && !hasQuestion)) return undefined
  return {
    url: text(url),
    asks: asks.enabled === true,
    /** In place of the built-in one. */
    question: asks.default === true ? undefined : asks.custom,
  }
}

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
  const { page_title, utilities, report_configuration } = record(layout)
  const { url, filter, action, field_configuration, tab_menu_configuration, noRecord } = record(report_configuration)
  if (!isRecord(field_configuration)) return undefined
  const { category, customFields, customFilter, ...flags } = record(filter)
  // Only pages with a filter let the user do something with a row.
  const { view, edit, delete: remove, add } = record(action)
  const ofRow = isRecord(filter) ? { view: readView(record(view)), delete: readDelete(record(remove)) } : {}
  const rows: readonly FieldRow[] = parseResponse(records(customFields)).page_field_configuration
  return {
    page_title,
    utilities: readUtilities(utilities),
    /** Path of the list; "" for that of the selected tab, or the app's own. */
    url: text(url),
    /** Which member of a row plays which part. */
    roles: Object.fromEntries(Object.entries(field_configuration).map(([role, name]) => [role, text(name)])),
    categories: records(category).map((one) => readCategory(one, userType)),
    customFields: rows,
    showsCustomFields: customFilter === true && rows.length > 0,
    summary: { duration: flags.durationFilter === true, status: flags.statusFilter === true },
    action: { ...ofRow, edit, add: record(add) },
    ...readTabs(record(tab_menu_configuration)),
    noRecord: readNoRecord(noRecord),
  }
}

export type ReportLayout = NonNullable<ReturnType<typeof readReportLayout>>
