import { useEffect, useEffectEvent } from 'react'
import { useValue } from '../../../navigation/value'
import { drawer } from '../../../navigation/drawer'
import { useWallets } from '../../../navigation/useWallets'
import { getCurrencyCode } from '../../../store/bindings'
import { balanceOf, BalanceText } from '../../../widgets/balance'

/** All money of the user. What the home screen hasn't asked for, the menu asks for each time it opens. */
export function TotalBalanceText() {
  const { answer, isLoading, load } = useWallets()
  const isOpen = useValue(drawer)
  const ask = useEffectEvent(() => {
    if (!answer && !isLoading) void load()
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
