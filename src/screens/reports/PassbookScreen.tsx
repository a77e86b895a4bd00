import { useState } from 'react'
import { readText } from '@/core/values/readers'
import { pageActions } from '@/banking/report/rowActions'
import { goBack } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import type { RouteParams } from '@/navigation/routes'
import { ReportListPage } from './ReportListPage'
import { listTypeOfRoute } from './listTypeOfRoute'
import { toFirst } from './preset'
import type { ListPreset } from './preset'

function presetOf(params: RouteParams['PassbookScreen']): ListPreset {
  const { title, request, fromScreen } = params
  const data = request?.request?.data
  return {
    type: listTypeOfRoute(params),
    title,
    user: readText(data?.userIdentifier),
    opener: data && { ...request, request: data },
    isHistory: true,
    marksRead: true,
    actions: pageActions,
    leave: fromScreen === 'SpendingScreen' ? goBack : toFirst,
  }
}

/** Any list of the bank's records, as the bank has configured it. */
export function PassbookScreen() {
  const params = useParams('PassbookScreen')
  const [preset] = useState(() => presetOf(params))
  return <ReportListPage page_id={params.page_id ?? ''} preset={preset} />
}
