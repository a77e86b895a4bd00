import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { UiColor } from '@/core/theme/uiColors'
import type { receiptToken } from '@/banking/receipt/receiptToken'
import { CodeWidget } from './CodeWidget'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({ token: { gap: space(2), paddingVertical: space(1) }, centred: { textAlign: 'center' } })

type Props = { token: NonNullable<ReturnType<typeof receiptToken>>; color: UiColor }

/** The code that the user has bought, with a text about it. */
export function ReceiptToken({ token, color }: Props) {
  const styles = useStyles(makeStyles)
  const { sentence, date, ...code } = token
  const words = { kind: 'caption', weight: 'semibold', color, style: styles.centred } as const
  return (
    <View style={styles.token}>
      {!!sentence && (
        <TextView isWording {...words} testLabel="tvTokenMsg">
          {sentence}
        </TextView>
      )}
      <CodeWidget {...code} />
      {!!date && (
        <TextView {...words} testLabel="tvTokenDateTime">
          {date}
        </TextView>
      )}
    </View>
  )
}
