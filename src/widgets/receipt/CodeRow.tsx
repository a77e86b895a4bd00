import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { AmountLink } from './AmountLink'

/** A code that the bank has drawn, by which the user is paid. */
export function CodeRow({ label, picture, hasLink = false }: { label: string; picture: string; hasLink?: boolean }) {
  const { size, space, radius } = useTheme()
  const text = useText()
  const side = size(250)
  return (
    <View style={[styles.row, { paddingVertical: space(1) }]}>
      {!!label && (
        <TextView isWording color="textMuted">
          {label}
        </TextView>
      )}
      {/* Phones find no code without a white edge, at night least of all. */}
      <View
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
