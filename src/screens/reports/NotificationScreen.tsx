import { Configuration, ReportComponentType } from '@/core/constants'
import { goBack } from '@/navigation/navigator'
import { ReportListPage } from './ListPage'
import { onlyRows } from './preset'
import type { ListPreset } from './preset'

const notices: ListPreset = {
  type: ReportComponentType.COMPONENT_TYPE_NOTIFICATION,
  adapt: (layout) => ({ ...onlyRows(layout), utilities: undefined }),
  // The device's own id takes the place of this one.
  request: ({ user }) => ({ userIdentifier: user, Limit: '20', deviceId: 'own' }),
  actions: () => ({}),
  leave: goBack,
}

/** The newest notices. To look at them here marks none of them as read. */
export const NotificationScreen = () => (
  <ReportListPage page_id={Configuration.passbook.Notification} preset={notices} />
)
