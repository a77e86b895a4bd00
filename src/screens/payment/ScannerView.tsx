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

/** How much of the view the camera gets beside a small form of at most two rows, up to this height of the window. */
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

/** Looks for a code that says who is paid. Beside the camera stands what it would fill in, for those without a code. */
export function ScannerView({ page, payment, savedData, kind }: Props) {
  const { scanning } = payment
  const styles = useStyles(makeStyles)
  const { height } = useAppWindow()
  const { flow, scanForm, page_id } = page
  const form = useForm(scanForm, {
    savedData,
    isQRCode: true,
    onPressEditText: scanning.enterByHand,
    onSubmit: () => scanning.takePicked(form),
  })
  const { isForMerchants } = kind
  const rows = scanForm.page_field_configuration.length
  const isTransfer = page_id === Configuration.MerchantTransfer
  const share = rows > 2 ? (isTransfer ? 52 : 60) : shares.find(([most]) => height <= most)![1]

  const scanner = (
    <CamScanner
      {...flow}
      height={isForMerchants || rows === 0 ? '100%' : `${share}%`}
      onLook={scanning.gate.restart}
      onCode={(text, isPicked) => (isPicked || scanning.gate.accepts(text)) && void scanning.take(text)}
      showMMLogo={isForMerchants}
      onManualDetailEnterPress={isForMerchants || rows > 0 ? scanning.enterByHand : undefined}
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
