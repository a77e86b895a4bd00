import { useMemo } from 'react'
import { View } from 'react-native'
import { RetryRow } from '@/components/states/RetryRow'
import { WaitingDots } from '@/components/states/WaitingDots'
import { useTheme } from '@/components/theme'
import { readBalanceWidget } from '@/core/records/balanceWidget'
import { getValueUsingKey } from '@/core/values/paths'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { useWallets } from '@/navigation/loading/useWallets'
import { useAccount } from '@/store/account'
import { getUserType } from '@/store/bindings'
import { balanceOf } from './balance'
import { SendMoneyLoadMoneyWidget } from './SendMoneyLoadMoneyWidget'

type Props = {
  /** Undefined while it is unknown. The layout loads meanwhile. */
  isShown: boolean | undefined
}

export function BalanceHeader({ isShown }: Props) {
  const { status, answer, reload } = useLoaded('GET_BALANCE_WIDGET_CONFIGURATION', { userType: getUserType() })
  const configuration = useMemo(() => readBalanceWidget(getValueUsingKey('data.layout_data', answer)) ?? {}, [answer])
  const wallets = useWallets()
  const { name } = useAccount()
  const { size, space, text } = useTheme()
  useRefresh('Key_RefreshBalance', () => void wallets.load())

  if (isShown === false) return null
  if (isShown === undefined || status === 'loading')
    return (
      <View style={{ height: text.heading.lineHeight + size(60) + 2 * space(2), justifyContent: 'center' }}>
        <WaitingDots color="white" />
      </View>
    )
  if (status === 'failed') return <RetryRow isOnAccent onRetry={reload} style={{ paddingVertical: space(3) }} />

  const { viewBalance = configuration.showBalance, showOtherBalances } = configuration
  const amountOf = (pouch: string | undefined) => balanceOf(wallets.answer, pouch)
  const refresh = () => void wallets.load(viewBalance?.balanceFetchUrl)
  const [one, two] = (showOtherBalances?.category ?? []).map(
    ({ pouchExternalId }) => pouchExternalId && amountOf(pouchExternalId),
  )
  return (
    <>
      <SendMoneyLoadMoneyWidget
        configuration={configuration}
        name={name}
        totalWallets={amountOf(viewBalance?.pouchExternalId)}
        categoryOneWallets={one}
        categoryTwoWallets={two}
        isLoading={wallets.isLoading}
        onRefresh={refresh}
      />
      {wallets.hasFailed && (viewBalance?.enabled || showOtherBalances?.enabled) && (
        <RetryRow isOnAccent onRetry={refresh} />
      )}
    </>
  )
}
