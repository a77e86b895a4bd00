import { useSelector } from 'react-redux'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { BuildOptions } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import type { RootState } from '@/store/state'

function isNewestUnread(answer: ApiResponse | null) {
  if (!answer || !judge(answer, { isList: true }).accepted) return false
  const status = getValueUsingKey('data.VendorNotificationList[0].MessageStatus', answer)
  return ['false', '0'].includes(asText(status).toLowerCase())
}

/** Whether the user hasn't read the newest notification, by the list that any screen has loaded last. */
export function useUnread() {
  const { run } = useRun()
  const answer = useSelector((state: RootState) => state.reportNewReducer.notificationData)
  useRefresh('Key_RefreshNotification', () => {
    if (!BuildOptions.notificationIndication) return
    const request = { userIdentifier: AppCache.get('LOGINUSERNAME'), Limit: 1 }
    void run('GET_NOTIFICATION_LIST', request, { url: ApiEndpoints.getnotificationcount })
  })
  return isNewestUnread(answer)
}
