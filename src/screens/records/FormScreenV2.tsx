import { useMemo } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import type { Id } from '@/core/values/readers'
import { readScheduleRecord } from '@/banking/records/schedule'
import { hasReadableFields } from '@/forms/page/parseResponse'
import type { SavedData } from '@/forms/page/types'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { useParams } from '@/navigation/params'
import type { RouteParams } from '@/navigation/routes'
import { RecordForm } from './RecordForm'

type Params = RouteParams['FormScreenV2']

/** A request whose answer the form needs before it opens. */
type Loaded = Readonly<{ status: 'loading' | 'ready' | 'failed'; reason?: string; reload: () => void }>

type Props = {
  params: Params
  /** Only for a schedule that has to be loaded from the bank. */
  schedule?: Loaded & Readonly<{ record?: SavedData }>
}

const NOTHING: SavedData = {}

function RecordPage({ params, schedule }: Props) {
  const page = useLoaded('GET_FORM_CONFIGURATION', params.page_id ?? '')
  const layout = getValueUsingKey('data.layout_data', page.answer)
  const { ScheduledData, responseBindFromObject, response, isViewComponent, isEditComponent } = params
  const record = schedule ? schedule.record : ScheduledData

  const isWaiting = [page, schedule].some((one) => one?.status === 'loading')
  const isReadable = page.status === 'ready' && isRecord(layout) && hasReadableFields(layout)
  // Only a new record may start empty: saving an empty edit page would add another record.
  const isNew = !schedule && !isViewComponent && !isEditComponent
  const isKnown = isNew || [record, responseBindFromObject, response].some(Boolean)
  if (!isWaiting && isReadable && isKnown) {
    return <RecordForm layout={layout} params={params} record={record ?? NOTHING} />
  }
  const failed = isReadable ? schedule : page
  function retry() {
    if (!isReadable || !schedule) page.reload()
    if (!isKnown) schedule?.reload()
  }
  return (
    <>
      <CustomToolbar showsKnownTitle isBack />
      {isWaiting ? <ListLoader /> : <CouldNotLoad reason={failed?.reason} onRetry={retry} />}
    </>
  )
}

function SchedulePage({ params, scheduleId }: { params: Params; scheduleId: Id }) {
  const loaded = useLoaded('GET_SCHEDULED_TRANSACTION', String(scheduleId))
  const record = useMemo(() => readScheduleRecord(loaded.answer, scheduleId), [loaded.answer, scheduleId])
  // A read-only page loads the changes of its edit page. An edit page doesn't, and so keeps the user's input.
  useRefresh('Key_RefreshRecentTransaction', () => params.isViewComponent && !params.isEditComponent && loaded.reload())
  return <RecordPage params={params} schedule={{ ...loaded, record }} />
}

/** A record that the bank keeps for the user: a schedule, a reminder, an account, a meter or a beneficiary. */
export function FormScreenV2() {
  const params = useParams('FormScreenV2')
  const { scheduleId, ScheduledData } = params
  return (
    <SafeView>
      {scheduleId !== undefined && !ScheduledData ? (
        <SchedulePage params={params} scheduleId={scheduleId} />
      ) : (
        <RecordPage params={params} />
      )}
    </SafeView>
  )
}
