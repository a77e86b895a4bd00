import { useState } from 'react'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useText } from '@/localisation/strings'
import { useWallets } from '@/navigation/loading/useWallets'
import { say } from '@/platform/screen/announce'
import { getCurrencyCode } from '@/store/bindings'
import { balanceOf, BalanceText } from '@/widgets/wallet/balance'

/**
 * All money of the user. The home screen beside the menu asks for it. It is seen, but not read out to everybody around
 * until the user wants to hear it.
 */
export function TotalBalanceText() {
  const { answer } = useWallets()
  const [isHeard, setHeard] = useState(false)
  const text = useText()
  const amount = balanceOf(answer)
  const total = `${getCurrencyCode()} ${amount ?? ''}`
  function tell() {
    setHeard(true)
    if (amount !== undefined) say(total)
  }
  return (
    <TouchableButton label={isHeard && amount !== undefined ? total : text('dashboard.showBalance')} onPress={tell}>
      <BalanceText
        amount={amount}
        currency={getCurrencyCode()}
        kind="heading"
        ink="white"
        numberOfLines={2}
        testLabel="tvTotalWallets"
      />
    </TouchableButton>
  )
}
