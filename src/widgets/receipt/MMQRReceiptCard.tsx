import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { useSpokenLine } from '@/components/layout/spokenLines'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { formatNumber } from '@/core/money/amounts'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { wordsOf } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { Svg } from '@/platform/views/svg'
import type { Transaction } from '@/banking/payment/types'
import { readCharge } from '@/store/bindings'
import { pngOf } from './QrCodeRow'

/** The colours of the scheme. They don't depend on the theme, since shops print the card for their counters. */
const YELLOW = '#FDB813'
const BLUE = '#17479E'

const line = `<path d="M0 1.5h400" stroke="${YELLOW}" stroke-width="3" stroke-dasharray="3"/>`
const dashes = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 3" preserveAspectRatio="none">${line}</svg>`

/** A QR code for any amount has the amount 0. */
function amountOf(value: unknown) {
  const amount = readCharge(value)
  if (!amount) return asText(value)
  return amount.eq(0) ? undefined : formatNumber(amount, 2)
}

/** The card with which customers pay a shop: its name, the amount and the QR code. All parts scale with the card. */
export function MMQRReceiptCard({ request, answer }: Pick<Transaction, 'request' | 'answer'>) {
  const text = useText()
  const { space } = useTheme()
  const width = useAppWindow().width - 2 * space(4)
  const height = (width / 20) * 29
  const amount = amountOf(request.amount)
  const name = wordsOf(request.name)
  useSpokenLine('', name)
  useSpokenLine('', amount ? `${amount} MMK` : '')
  const picture = readText(getValueUsingKey('data.qrCodeImageBase64', answer))
  const fontStyle = (share: number) => ({ fontSize: share * height, lineHeight: 1.4 * share * height })
  return (
    <View style={[styles.card, { width, minHeight: height }]}>
      <View style={[styles.header, { height: 0.185 * height }]}>
        <View style={[styles.bar, { height: 0.03 * height }]} />
        <Picture source={images.IC_TandorPayLogo} width="100%" height="100%" />
      </View>
      <View style={{ width: 0.75 * width, minHeight: 0.12 * height }}>
        <TextView color="black" style={[fontStyle(0.03), { marginBottom: 5 }]}>
          {name}
        </TextView>
        <View style={styles.amount}>
          <TextView color="black" style={fontStyle(0.06)}>
            {amount ?? '0'}
          </TextView>
          {!!amount && (
            <TextView color="black" style={fontStyle(0.03)}>
              MMK
            </TextView>
          )}
        </View>
      </View>
      <Svg text={dashes} width={width} height={3} />
      <TextView color="black" style={fontStyle(0.04)}>
        MMQR
      </TextView>
      <View
        accessible
        role="img"
        aria-label={text('myqr.qrCode')}
        style={[styles.code, { width: 0.83 * width, height: 0.83 * width }]}
      >
        {!!picture && <Picture source={pngOf(picture)} width="100%" height="100%" fit="fill" />}
        <View style={styles.logo}>
          <Picture source={images.IC_Launcher} width={50} height={50} />
        </View>
      </View>
      <View style={[styles.footer, { height: 0.03 * height }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', alignSelf: 'center', backgroundColor: '#ffffff', overflow: 'hidden' },
  header: { alignSelf: 'stretch', justifyContent: 'center' },
  bar: { position: 'absolute', start: 0, end: 0, backgroundColor: YELLOW },
  amount: { flexDirection: 'row', alignItems: 'flex-end', flexWrap: 'wrap', gap: 10 },
  code: { alignItems: 'center', justifyContent: 'center' },
  logo: { position: 'absolute' },
  footer: { alignSelf: 'stretch', marginTop: 'auto', backgroundColor: BLUE },
})
