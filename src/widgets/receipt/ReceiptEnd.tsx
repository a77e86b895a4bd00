import { StyleSheet, View } from 'react-native'
import { SchemeLogo } from '@/components/pictures/SchemeLogo'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { receiptIdOf } from '@/banking/receipt/receiptAnswer'
import type { ReceiptViewProps } from '@/banking/payment/types'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { useText } from '@/localisation/strings'
import { forCustomer } from '@/platform/app/build'
import { QrCode } from '../display/QrCode'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({ end: { alignItems: 'center', paddingBottom: space(2), gap: space(2) } })

type Props = Pick<ReceiptViewProps, 'transaction' | 'isOfScheme'> & { receipt: ReceiptConfiguration }

/** The end of a receipt, which few users need: the QR code of the payment, and the scheme's logo. */
export function ReceiptEnd({ transaction, isOfScheme, receipt }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const transactionId = receiptIdOf(transaction)
  const hasCode = receipt.displayTransactionQR && !!transactionId
  const hasLogo = isOfScheme && forCustomer(true, false)
  if (!hasCode && !hasLogo) return null
  return (
    <View style={styles.end}>
      {hasCode && <QrCode text={transactionId} label={text('common.transactionId')} />}
      {hasLogo && <SchemeLogo />}
    </View>
  )
}
