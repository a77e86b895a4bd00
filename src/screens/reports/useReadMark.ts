import { useEffect } from 'react'
import { ReportComponentType } from '@/core/constants'
import type { HistoryRow } from '@/core/records/serviceNames'
import { ApiEndpoints } from '@/network/endpoints'
import { BuildOptions } from '@/platform/app/build'
import { markOutdated } from '@/store/refreshCounters'
import { useRun } from '@/store/run'
import type { ListPreset } from './preset'

/** The bank sends this flag as a text. */
const isUnread = ({ MessageStatus: status }: HistoryRow) =>
  typeof status === 'string' && ['false', '0'].includes(status.toLowerCase())

/** Marks the newest notice as read at the bank, and lets home check again for an unread one. */
export function useReadMark({ type, marksRead }: ListPreset, rows: readonly HistoryRow[]) {
  const { callAPI } = useRun()
  const isNotices = type === ReportComponentType.COMPONENT_TYPE_NOTIFICATION
  useEffect(() => {
    const [newest] = rows
    async function mark({ VendorTransactionDetailId: vendorTransactionDetailId }: HistoryRow) {
      const request = { data: { vendorTransactionDetailId, status: '1' } }
      // Marking a notice twice does no harm, so the user isn't asked to confirm it.
      await callAPI({ url: ApiEndpoints.updatenotificationstatus, method: 'POST', request, changes: false })
      markOutdated('Key_RefreshNotification')
    }
    if (newest && marksRead && BuildOptions.notificationIndication && isUnread(newest)) void mark(newest)
    else if (isNotices) markOutdated('Key_RefreshNotification')
  }, [callAPI, rows, marksRead, isNotices])
}
