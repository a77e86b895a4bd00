import { useEffect } from 'react'
import { ReportComponentType } from '@/core/constants'
import type { HistoryRow } from '@/core/records/serviceNames'
import { ApiEndpoints } from '@/network/endpoints'
import { BuildOptions } from '@/platform/app/build'
import { markOutdated } from '@/store/moneyMoved'
import { useRun } from '@/store/run'
import type { ListPreset } from './preset'

/** The bank writes it as a text. */
const isUnread = ({ MessageStatus: status }: HistoryRow) =>
  typeof status === 'string' && ['false', '0'].includes(status.toLowerCase())

/** Tells the bank that the user has seen the newest notice, and home that it must count anew. */
export function useReadMark({ type, marksRead }: ListPreset, rows: readonly HistoryRow[]) {
  const { callAPI } = useRun()
  const isNotices = type === ReportComponentType.COMPONENT_TYPE_NOTIFICATION
  useEffect(() => {
    const [newest] = rows
    if (!newest) return
    async function mark({ VendorTransactionDetailId: vendorTransactionDetailId }: HistoryRow) {
      const request = { data: { vendorTransactionDetailId, status: '1' } }
      // To mark it twice changes nothing, so nobody is asked first.
      await callAPI({ url: ApiEndpoints.updatenotificationstatus, method: 'POST', request, changes: false })
      markOutdated('Key_RefreshNotification')
    }
    if (marksRead && BuildOptions.notificationIndication && isUnread(newest)) void mark(newest)
    else if (isNotices) markOutdated('Key_RefreshNotification')
  }, [callAPI, rows, marksRead, isNotices])
}
