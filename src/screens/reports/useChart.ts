import { useMemo } from 'react'
import type { ReportLayout } from '@/banking/report/layout'
import type { HistoryRow } from '@/core/records/serviceNames'
import { useText } from '@/localisation/strings'
import { chartSlides } from '@/widgets/report/chartSlides'

/** The chart of the list's amounts, if its page has one and there are amounts to draw. */
export function useChart({ withChart, roles }: ReportLayout, rows: readonly HistoryRow[]) {
  const text = useText()
  return useMemo(
    () => (withChart ? chartSlides(rows, roles) : undefined),
    // The texts in the chart depend on the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [withChart, rows, roles, text],
  )
}
