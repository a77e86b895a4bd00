import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { useBackPress } from '@/navigation/back'
import { OpenFlow } from './OpenFlow'
import type { StepRow } from './stepRow'
import { useFlowLoad } from './useFlowLoad'

type Props = {
  row: StepRow
  /** Replaces the page of the row. */
  page_id?: string
}

/** Pages of the bank that the user fills in and sends one after the other, as configured in the row. */
export function StepFlow({ row, page_id }: Props) {
  const { status, reason, retry, ...loaded } = useFlowLoad(row, page_id)
  useBackPress(status === 'ready' ? undefined : row.leave)
  if (status === 'ready') return <OpenFlow row={row} {...loaded} />
  return (
    <SafeView>
      <CustomToolbar showsKnownTitle={!row.hasNoTitle} isBack onBackPress={row.leave} />
      {status === 'failed' ? <CouldNotLoad reason={reason} onRetry={retry} /> : <ListLoader />}
    </SafeView>
  )
}
