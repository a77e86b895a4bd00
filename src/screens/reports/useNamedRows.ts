import { useMemo } from 'react'
import { nameService } from '@/core/records/serviceNames'
import { CategoryType } from '@/banking/report/layout'
import type { ReportLayout } from '@/banking/report/layout'
import { readListRows } from '@/banking/report/listTypes'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'

/** The rows of an answer, with the names that the page's filter has for their services. */
export function useNamedRows({ categories, roles }: ReportLayout, type: string, answer: unknown) {
  const text = useText()
  const serviceNames = useMemo(
    () =>
      categories
        .filter(({ categoryType }) => categoryType === CategoryType.service)
        .flatMap(({ options }) =>
          options.map(({ value, label, image }) => ({ serviceId: value, serviceName: getTitle(label), icon: image })),
        ),
    // Their texts change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [categories, text],
  )
  const name = roles.serviceName
  const rows = useMemo(
    () => readListRows(type, answer).map((row) => nameService(row, serviceNames, { name, icon: 'serviceIcon' })),
    [type, answer, serviceNames, name],
  )
  return { rows, serviceNames }
}
