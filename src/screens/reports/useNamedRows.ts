import { useMemo } from 'react'
import { nameService } from '@/core/records/serviceNames'
import { CategoryType } from '@/banking/report/layout'
import type { ReportLayout } from '@/banking/report/layout'
import { readListRows } from '@/banking/report/listTypes'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import type { ListPreset } from './preset'

/** The rows of an answer, with names for their services. */
export function useNamedRows(layout: ReportLayout, preset: ListPreset, answer: unknown) {
  const { categories, roles } = layout
  const { type, rows: readRows } = preset
  const text = useText()
  const ofFilter = useMemo(
    () =>
      categories
        .filter(({ categoryType }) => categoryType === CategoryType.service)
        .flatMap(({ options }) => options)
        // Agents may have another name for the same service: that of the user's own filter comes first.
        .sort((one, other) => Number(other.enabled) - Number(one.enabled))
        .map(({ value, label, image }) => ({ serviceId: value, serviceName: getTitle(label), icon: image })),
    // Their texts change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [categories, text],
  )
  const serviceNames = preset.serviceNames ?? ofFilter
  const name = roles.serviceName
  const rows = useMemo(
    () =>
      (readRows?.(answer, layout) ?? readListRows(type, answer)).map((row) =>
        nameService(row, serviceNames, { name, icon: 'serviceIcon' }),
      ),
    [readRows, layout, type, answer, serviceNames, name],
  )
  return { rows, serviceNames }
}
