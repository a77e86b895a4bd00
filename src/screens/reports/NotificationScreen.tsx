import { Configuration, ReportComponentType } from '@/core/constants'
import { goBack } from '@/navigation/navigator'
import { ReportListPage } from './ReportListPage'
import { withoutFilter } from './preset'
import type { ListPreset } from './preset'

const notices: ListPreset = {
  type: ReportComponentType.COMPONENT_TYPE_NOTIFICATION,
  adapt: (layout) => ({ ...withoutFilter(layout), utilities: undefined }),
  // The id of the device replaces this value before it is sent.
  request: ({ user }) => ({ userIdentifier: user, Limit: '20', deviceId: 'own' }),
  actions: () => ({}),
  leave: goBack,
}

/** The newest notices. Opening this list doesn't mark them as read. */
export const NotificationScreen = () => (
  <ReportListPage page_id={Configuration.passbook.Notification} preset={notices} />
)
