import { ListLoader } from '@/components/states/ListLoader'
import { RetryRow } from '@/components/states/RetryRow'
import { useTheme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import type { ServiceName } from '@/core/records/serviceNames'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { readRecentLayout } from './recentLayout'
import { TransactionList } from './TransactionList'

/** The user's last transactions, if the bank has enabled them. */
export function RecentTransactions({ serviceNames }: { serviceNames: readonly ServiceName[] }) {
  const { status, answer, reload } = useLoaded(
    'GET_DASHBOARD_TRANSACTION_CONFIGURATION',
    Configuration.RecentTransaction,
  )
  const { size } = useTheme()
  if (status === 'loading') return <ListLoader isShowLoadingText={false} style={{ height: size(100) }} />
  if (status === 'failed') return <RetryRow onRetry={reload} />
  const page = readRecentLayout(getValueUsingKey('data.layout_data', answer))
  return page?.isShow && page.apiUrl ? <TransactionList page={page} serviceNames={serviceNames} /> : null
}
