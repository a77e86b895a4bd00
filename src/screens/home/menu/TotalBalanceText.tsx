import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useWallets } from '@/navigation/loading/useWallets'
import { say } from '@/platform/screen/announce'
import { getCurrencyCode } from '@/store/bindings'
import { balanceOf, BalanceText } from '@/widgets/wallet/balance'
import { fitFontSize } from '@/widgets/wordsStyle'

/**
 * The user's total balance, which the home screen loads. A screen reader reads it aloud only when the user presses it,
 * since other people may listen.
 */
export function TotalBalanceText() {
  const { answer } = useWallets()
  const text = useText()
  const { fontSize } = useTheme().text.heading
  const [width, setWidth] = useState(Infinity)
  const amount = balanceOf(answer)
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <BalanceText
        aria-hidden
        amount={amount}
        currency={getCurrencyCode()}
        kind="heading"
        color="white"
        numberOfLines={2}
        testLabel="tvTotalWallets"
        // The currency may stand above a long amount.
        style={{ fontSize: fitFontSize(amount?.length ?? 0, width, fontSize) }}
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
