import { useMemo } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { getValueUsingKey } from '@/core/values/paths'
import { readReportLayout } from '@/banking/report/layout'
import { useParams } from '@/navigation/params'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { getUserType } from '@/store/bindings'
import { Report } from './Report'
import { useWayBack } from './useWayBack'

/** Any list of the bank's records, as the page with this id describes it. */
export function PassbookScreen() {
  const { page_id = '', title } = useParams('PassbookScreen')
  const { status, answer, reload } = useLoaded('GET_REPORT_CONFIGURATION_NEW', page_id)
  const leave = useWayBack()
  const layout = useMemo(
    () =>
      status === 'ready' ? readReportLayout(getValueUsingKey('data.layout_data', answer), getUserType()) : undefined,
    [status, answer],
  )
  if (layout) return <Report layout={layout} />
  return (
    <SafeView>
      <CustomToolbar title={title} isBack onBackPress={leave} />
      {status === 'loading' ? <ListLoader /> : <CouldNotLoad onRetry={reload} />}
    </SafeView>
  )
}
