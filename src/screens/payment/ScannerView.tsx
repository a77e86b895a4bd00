import { ScrollView, StyleSheet, View } from 'react-native'
import { CamScanner } from '@/components/camera/CamScanner'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { PaymentPage } from '@/banking/payment/types'
import { Configuration } from '@/core/constants'
import type { SavedData } from '@/forms/page/types'
import { useAppWindow } from '@/platform/screen/appWindow'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm } from '@/widgets/form/useForm'
import type { PaymentScreenState } from './createPayment'
import type { PaymentKind } from './kind'

/** For windows up to each height: the camera's share of the view, in percent, next to a form of at most two rows. */
const shares = [
  [570, 65],
  [670, 69],
  [690, 66],
  [Infinity, 72],
] as const

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: uiColors.background },
    form: { flex: 1 },
    fields: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: space(4), paddingVertical: space(2) },
  })

type Props = { page: PaymentPage; payment: PaymentScreenState; savedData: SavedData; kind: PaymentKind }

/** Scans a QR code that contains the payee. A small form next to the camera has the same fields, for users without a code. */
export function ScannerView({ page, payment, savedData, kind }: Props) {
  const { scanning } = payment
  const styles = useStyles(makeStyles)
  const { height } = useAppWindow()
  const { flow, scanForm, page_id } = page
  const form = useForm(scanForm, {
    savedData,
    isQRCode: true,
    onPressEditText: () => scanning.enterManually(form),
    onSubmit: () => scanning.applyForm(form),
  })
  const { isForMerchants } = kind
  const rows = scanForm.page_field_configuration.length
  const isTransfer = page_id === Configuration.MerchantTransfer
  const share = rows > 2 ? (isTransfer ? 52 : 60) : shares.find(([maxHeight]) => height <= maxHeight)![1]

  const scanner = (
    <CamScanner
      {...flow}
      height={isForMerchants || rows === 0 ? '100%' : `${share}%`}
      onLook={scanning.gate.restart}
      onCode={(text, isPicked) => (isPicked || scanning.gate.accepts(text)) && void scanning.handleCode(text, form)}
      showMMLogo={isForMerchants}
      onManualDetailEnterPress={isForMerchants || rows > 0 ? () => scanning.enterManually(form) : undefined}
    />
  )
  if (isForMerchants || rows === 0) return scanner
  const fields = (
    <ScrollView style={styles.form} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
      <FormComponent form={form} isPart />
    </ScrollView>
  )
  return (
    <View style={styles.page}>
      {isTransfer && fields}
      {scanner}
      {!isTransfer && fields}
    </View>
  )
}
