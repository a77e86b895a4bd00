import { useMemo } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { getValueUsingKey } from '@/core/values/paths'
import { readReportLayout } from '@/banking/report/layout'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { getUserType } from '@/store/bindings'
import type { ListPreset } from './preset'
import { Report } from './Report'
import { useListBack } from './useListBack'

type Props = {
  page_id: string
  /** The same object for as long as the screen is open, unless it has a layout. */
  preset: ListPreset
}

/** A list of the bank's records, as the bank has configured it on this page. */
export function ReportListPage({ page_id, preset }: Props) {
  const { status, answer, reason, reload } = useLoaded('GET_REPORT_CONFIGURATION_NEW', page_id)
  const leave = useListBack(preset.leave)
  const layout = useMemo(() => {
    if (status !== 'ready') return undefined
    const read = preset.layout ?? readReportLayout(getValueUsingKey('data.layout_data', answer), getUserType())
    // Without an address, the list can't be loaded. That is an error, not an empty list.
    if (!read || !(read.url || preset.isHistory)) return undefined
    return preset.adapt?.(read) ?? read
  }, [status, answer, preset])
  if (layout) return <Report layout={layout} preset={preset} />
  return (
    <SafeView>
      <CustomToolbar title={preset.title} showsKnownTitle isBack onBackPress={leave} />
      {status === 'loading' ? <ListLoader /> : <CouldNotLoad reason={reason} onRetry={reload} />}
    </SafeView>
  )
}
