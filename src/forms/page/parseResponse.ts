import { deepFreeze } from '@/core/values/freeze'
import { plainWords } from '@/core/text/markup'
import { readMembers, readRecord, readText, readValue } from '@/core/values/readers'
import { isRecord, overlay, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { parseLocale } from '@/localisation/localised'
import { BuildOptions } from '@/platform/app/build'
import { assignValue } from './assignValue'
import { inputTypes, isInputType } from './inputTypes'
import { configuredOptions } from '../options/fieldOptions'
import { submitConfiguration } from '../options/submitConfiguration'
import type { FieldDescriptor, FieldOptions, FieldRow, PageConfiguration } from './types'

type Loose = Readonly<Record<string, unknown>>

/** A rule without a pattern is ignored. */
function withoutBlankRules({ regex, ...options }: FieldOptions): FieldOptions {
  const rules = typeof regex === 'string' ? regex : regex?.filter(({ key }) => key !== undefined)
  return rules?.length ? { ...options, regex: rules } : options
}

function parseField(field: Loose, row: number, col: number): FieldDescriptor {
  const input_type = isInputType(field.input_type) ? field.input_type : 'unknown'
  const configured = readMembers(configuredOptions, isRecord(field.options) ? field.options : {})
  const { configure = (same) => same } = inputTypes[input_type]
  const options = configure(withoutBlankRules({ ...configured, id: `${col}${row}` }))
  const value = options.defaultValue === undefined ? {} : assignValue(input_type, options, options.defaultValue)
  return { input_type, options: { ...options, ...value }, indexAt: { row, col } }
}

/** The bank may leave out the row around a single field, or the list around it. */
const fieldsIn = (entry: Loose): unknown[] => (entry.row === undefined ? [entry] : [entry.row].flat())

function parseRow(entry: Loose, index: number): FieldRow {
  const fields = fieldsIn(entry).filter(isRecord)
  return {
    id: readText(entry.id) ?? index,
    row: fields.map((field, column) => parseField(field, index, column)),
  }
}

/** The rows of a page. A login that asks for `language_selection` gets the app's own row, unless it has such a field. */
function rowsOf(page: Loose): readonly Loose[] {
  const { page_field_configuration, language_selection } = page
  const rows = Array.isArray(page_field_configuration) ? page_field_configuration.filter(isRecord) : []
  if (readValue(language_selection) !== 'true') return rows
  const added = BuildOptions.addOnPages.find(({ filter }) => getValueUsingKey(filter.key, page) === filter.value)
  const types = rows.flatMap(fieldsIn).map((field) => readOwn(field, 'input_type'))
  if (!added?.enabled || types.includes(added.configuration.row[0]?.input_type)) return rows
  return rows.toSpliced(added.position, 0, added.configuration)
}

/** Whether all fields of a page, or of a part of it, can be read. A page without fields has no list or an empty one. */
export function hasReadableFields(page: unknown) {
  const rows = readOwn(page, 'page_field_configuration')
  if (isEmpty(rows)) return true
  if (!Array.isArray(rows)) return false
  const fields = (rows as unknown[]).flatMap((entry) => (isRecord(entry) ? fieldsIn(entry) : entry))
  return rows.length === 0 || (fields.some(isRecord) && fields.every((field) => isRecord(field) || isEmpty(field)))
}

/**
 * Reads a page, or only a list of its rows, in the user's present language. Members that only some screens use are
 * kept.
 */
export function parseResponse(pageOrRows: unknown): PageConfiguration {
  const read: unknown = parseLocale(Array.isArray(pageOrRows) ? { page_field_configuration: pageOrRows } : pageOrRows)
  const page: Loose = isRecord(read) ? read : {}
  return deepFreeze({
    ...overlay(page),
    page_id: readText(page.page_id) ?? '',
    // Sentences contain it as the name of the service.
    page_title: plainWords(readText(page.page_title) ?? ''),
    page_description: readText(page.page_description) ?? '',
    page_field_configuration: rowsOf(page).map(parseRow),
    page_submit_configuration: readRecord(submitConfiguration)(page.page_submit_configuration) ?? {},
  })
}
