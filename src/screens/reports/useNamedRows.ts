import { useMemo } from 'react'
import { nameService } from '@/core/records/serviceNames'
import { CategoryType } from '@/banking/report/layout'
import type { ReportLayout } from '@/banking/report/layout'
import { readListRows } from '@/banking/report/listTypes'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import type { ListPreset } from './preset'

/** The rows of an answer, with the names of their services. */
export function useNamedRows(layout: ReportLayout, preset: ListPreset, answer: unknown) {
  const { categories, roles } = layout
  const { type, rows: readRows } = preset
  const text = useText()
  const filterNames = useMemo(
    () =>
      categories
        .filter(({ categoryType }) => categoryType === CategoryType.service)
        .flatMap(({ options }) => options)
        // The filter of another user type may name the same service differently, so the user's options come first.
        .sort((one, other) => Number(other.enabled) - Number(one.enabled))
        .map(({ value, label, image }) => ({ serviceId: value, serviceName: getTitle(label), icon: image })),
    // The names depend on the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [categories, text],
  )
  const serviceNames = preset.serviceNames ?? filterNames
  const name = roles.serviceName
  const rows = useMemo(
    () =>
      (readRows?.(answer, layout) ?? readListRows(type, answer)).map((row) =>
        // The next screen may send the rows' own ids back to the bank.
        name ? nameService(row, serviceNames, { name, icon: 'serviceIcon' }) : row,
      ),
    [readRows, layout, type, answer, serviceNames, name],
  )
  return { rows, serviceNames }
}
