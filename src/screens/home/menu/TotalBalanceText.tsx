import { useEffect, useEffectEvent } from 'react'
import { drawer } from '@/navigation/drawer'
import { useWallets } from '@/navigation/loading/useWallets'
import { useValue } from '@/navigation/overlays/value'
import { getCurrencyCode } from '@/store/bindings'
import { balanceOf, BalanceText } from '@/widgets/wallet/balance'

/** All money of the user, asked for each time the menu opens. */
export function TotalBalanceText() {
  const { answer, isLoading, load } = useWallets()
  const isOpen = useValue(drawer)
  const ask = useEffectEvent(() => {
    if (!isLoading) void load()
  })
  useEffect(() => {
    if (isOpen) ask()
  }, [isOpen])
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
