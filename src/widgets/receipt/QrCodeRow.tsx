import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { AmountLink } from './AmountLink'

type Props = { label: string; picture: string; hasLink?: boolean; hasLine: boolean }

/** A QR code from the bank, with which other people pay the user. */
export function QrCodeRow({ label, picture, hasLink = false, hasLine }: Props) {
  const { size, space, radius, uiColors } = useTheme()
  const text = useText()
  // Small phones show all of it, too, between the lines above and the button below.
  const side = Math.min(size(250), 0.35 * useAppWindow().height)
  const line = { borderBottomWidth: 1, borderBottomColor: uiColors.divider }
  return (
    <View style={[styles.row, { paddingVertical: space(1) }, hasLine && line]}>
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
