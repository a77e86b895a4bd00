import { Configuration, ReportComponentType } from '@/core/constants'
import { readId } from '@/core/values/readers'
import { readPlainRows } from '@/banking/report/ownRows'
import { navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { ReportListPage } from './ReportListPage'
import { withoutFilter, toFirst } from './preset'
import type { ListPreset } from './preset'

const schedules: ListPreset = {
  type: ReportComponentType.COMPONENT_TYPE_SCHEDULELIST,
  adapt: (layout) => withoutFilter({ ...layout, roles: { ...layout.roles, id: 'scheduleId' } }),
  isRead: true,
  rows: readPlainRows,
  actions: ({ url }) => ({
    view: ({ scheduleId }) =>
      navigate('FormScreenV2', {
        page_id: Configuration.ViewScheduled,
        isViewComponent: true,
        scheduleId: readId(scheduleId),
      }),
    delete: { url, asks: true },
  }),
  leave: toFirst,
}

/** The payments that the bank repeats for the user. */
export function ScheduleTransactionScreen() {
  const { page_id = Configuration.ListScheduled } = useParams('ScheduleTransactionScreen')
  return <ReportListPage page_id={page_id} preset={schedules} />
}
