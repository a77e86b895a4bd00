import { ScrollView, StyleSheet, View } from 'react-native'
import { CardView } from '@/components/layout/CardView'
import { SafeView } from '@/components/layout/SafeView'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { decode } from '@/core/secrets/emvQrDecoder'
import type { EmvDataObjects } from '@/core/secrets/emvQrDecoder'
import { ensureContrast } from '@/core/theme/contrast'
import { backToHome } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'

const makeStyles = ({ colors, radius, space }: Theme) =>
  StyleSheet.create({
    page: { paddingHorizontal: space(4), paddingTop: space(1), paddingBottom: space(4), gap: space(3) },
    error: { padding: space(3), borderRadius: radius.card, backgroundColor: ensureContrast(colors.failRed, '#fff') },
    list: { gap: space(2) },
    card: { padding: space(3), gap: space(1) },
  })

function parseQRCode(text: string) {
  try {
    return { objects: decode(text) }
  } catch (error) {
    return { error: error instanceof Error ? error.message : String(error) }
  }
}

/** A template contains more objects, which can be templates, too. */
function Objects({ objects }: { objects: EmvDataObjects }) {
  const styles = useStyles(makeStyles)
  return (
    <View style={styles.list}>
      {Object.values(objects).map(({ id, name = '', len, data }) => (
        <CardView key={id} style={styles.card}>
          <TextView weight="semibold">{`Tag: ${id}`}</TextView>
          <TextView>{`Name: ${name}`}</TextView>
          <TextView>{`Length: ${len}`}</TextView>
          {typeof data === 'string' ? <TextView>{`Value: ${data}`}</TextView> : <Objects objects={data} />}
        </CardView>
      ))}
    </View>
  )
}

function QRCodeParser({ text }: { text: string }) {
  const styles = useStyles(makeStyles)
  const { objects, error } = parseQRCode(text)
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {error !== undefined && (
        <View role="alert" style={styles.error}>
          <TextView weight="bold" color="white">
            QR Code Validation Failed:
          </TextView>
          <TextView color="white">{`- ${error}`}</TextView>
        </View>
      )}
      <View>
        <TextView role="heading" kind="heading" weight="bold">
          {objects ? 'This is an EMVCo QR Code' : 'This is a Normal QR Code'}
        </TextView>
        <TextView selectable color="textMuted">
          {text}
        </TextView>
      </View>
      {objects && <Objects objects={objects} />}
    </ScrollView>
  )
}

/** For troubleshooting: shows the content of a QR code, or why it isn't one of the payment scheme's. */
export function Scanner() {
  const { qrData } = useParams('Scanner')
  return (
    <SafeView>
      <CustomToolbar title="QR Response" isBack onBackPress={backToHome} />
      {qrData === undefined ? <ListEmptyComponent descriptions="" /> : <QRCodeParser text={qrData} />}
    </SafeView>
  )
}
