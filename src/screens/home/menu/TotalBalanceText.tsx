import { useWallets } from '@/navigation/loading/useWallets'
import { getCurrencyCode } from '@/store/bindings'
import { balanceOf, BalanceText } from '@/widgets/wallet/balance'

/** All money of the user. The home screen beside the menu asks for it. */
export function TotalBalanceText() {
  const { answer } = useWallets()
  return (
    <BalanceText
      amount={balanceOf(answer)}
      currency={getCurrencyCode()}
      kind="heading"
      ink="white"
      numberOfLines={2}
      testLabel="tvTotalWallets"
    />
  )
}
