import { StyleSheet, View } from 'react-native'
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
  const text = useText()
  const amount = balanceOf(answer)
  return (
    <View>
      <BalanceText
        aria-hidden
        amount={amount}
        currency={getCurrencyCode()}
        kind="heading"
        color="white"
        numberOfLines={2}
        testLabel="tvTotalWallets"
      />
      {amount !== undefined && (
        <TouchableButton
          label={text('dashboard.showBalance')}
          onPress={() => say(`${getCurrencyCode()} ${amount}`)}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}
