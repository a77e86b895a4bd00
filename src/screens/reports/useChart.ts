import { useMemo } from 'react'
import type { ReportLayout } from '@/banking/report/layout'
import type { HistoryRow } from '@/core/records/serviceNames'
import { useText } from '@/localisation/strings'
import { chartSlides } from '@/widgets/report/chartSlides'

/** What the list comes to, if its page wants a chart and there is money to draw. */
export function useChart({ withChart, roles }: ReportLayout, rows: readonly HistoryRow[]) {
  const text = useText()
  return useMemo(
    () => (withChart ? chartSlides(rows, roles) : undefined),
    // Its words change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [withChart, rows, roles, text],
  )
}
