import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { AmountLink } from './AmountLink'

/** A QR code from the bank, with which other people pay the user. */
export function QrCodeRow({ label, picture, hasLink = false }: { label: string; picture: string; hasLink?: boolean }) {
  const { size, space, radius } = useTheme()
  const text = useText()
  const { isLow } = useAppWindow()
  // On small phones, the button below would hide the end of a larger code, and nobody could scan it.
  const side = size(isLow ? 215 : 250)
  return (
    <View style={[styles.row, { paddingVertical: space(1) }]}>
      {!!label && (
        <TextView isWording color="textMuted">
          {label}
        </TextView>
      )}
      {/* Phones need the white margin to find the QR code, above all in dark mode. */}
      <View
        accessible
        role="img"
        aria-label={label || text('myqr.qrCode')}
        style={{ padding: space(2), borderRadius: radius.card, backgroundColor: '#ffffff' }}
      >
        <Picture source={pngOf(picture)} width={side} height={side} fit="fill" />
      </View>
      {hasLink && <AmountLink />}
    </View>
  )
}

export const pngOf = (base64: string) => `data:image/png;base64,${base64}`

const styles = StyleSheet.create({ row: { alignItems: 'center' } })
