import { isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { BuildOptions } from '@/platform/app/build'

const list = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

const typesOf = (rows: readonly unknown[]) =>
  rows.flatMap((row) => list(readOwn(row, 'row'))).map((field) => readOwn(field, 'input_type'))

/** Inserts the build's own row into a page that asks for it, such as the choice of the language. */
function withAddedRow(page: unknown): unknown {
  if (!isRecord(page) || page.language_selection !== true) return page
  const added = BuildOptions.addOnPages.find(({ filter }) => getValueUsingKey(filter.key, page) === filter.value)
  const rows = list(page.page_field_configuration)
  if (!added?.enabled || typesOf(rows).includes(added.configuration.row[0]?.input_type)) return page
  return { ...page, page_field_configuration: rows.toSpliced(added.position, 0, added.configuration) }
}

export const withAddedRows = (layout: unknown): unknown =>
  isRecord(layout) && Array.isArray(layout.stepData)
    ? {
        ...layout,
        stepData: layout.stepData.map((step) =>
          isRecord(step) ? { ...step, step_data: withAddedRow(step.step_data) } : (step as unknown),
        ),
      }
    : layout
