import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { Centre } from '@/components/overlays/Frames'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { plainWords } from '@/core/text/markup'
import { formatWording } from '@/core/values/paths'
import { useText } from '@/localisation/strings'
import { forCustomer } from '@/platform/app/build'
import { amountText } from './packetTexts'

const PICTURE = 125

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    card: {
      width: '85%',
      maxWidth: size(300),
      marginTop: size(PICTURE) / 2,
      paddingHorizontal: space(4),
      paddingTop: size(PICTURE) / 2 + space(3),
      paddingBottom: space(6),
      borderRadius: radius.sheet,
      backgroundColor: uiColors.background,
    },
    picture: { position: 'absolute', top: -size(PICTURE) / 2, start: 0, end: 0, alignItems: 'center' },
    centred: { textAlign: 'center' },
  })

/** Shows the amount that the user has won. */
export function WinDialog({ amount, onClose }: { amount: string; onClose: () => void }) {
  const { icon, size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const [before, after] = [text('common.redPacketCongratulations'), text('common.redPacketCongratulations2')]
  const words = formatWording(`<b>${before} <appcolor>{amount}</appcolor></b> ${after}`.trim(), {
    amount: amountText(amount),
  })
  return (
    <OwnedOverlay requestClose={onClose}>
      <Centre aria-label={plainWords(words)}>
        <View style={styles.card}>
          <View style={styles.picture}>
            <Picture source={images.ic_red_packet_open_popup} width={size(PICTURE) * 1.2} height={size(PICTURE)} />
          </View>
          <TextView isWording kind="heading" style={styles.centred} testLabel="tvWin">
            {words}
          </TextView>
        </View>
        <ImageTextButton
          icon={forCustomer('ic_close_ca', 'ic_close_pa')}
          iconSize={icon.tile}
          label={text('common.cancel')}
          onPress={onClose}
        />
      </Centre>
    </OwnedOverlay>
  )
}
