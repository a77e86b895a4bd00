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
  /** In place of the row's own page. */
  page_id?: string
}

/** Pages of the bank's that are filled in and sent one after the other. The row says how. */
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
