import { ScrollView, StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { SheetFrame } from '@/components/overlays/Frames'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { PacketBanner } from './PacketBanner'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    close: { alignItems: 'flex-end' },
    button: { justifyContent: 'flex-end' },
    scroll: { flexGrow: 0 },
    words: { gap: space(3), paddingBottom: space(2) },
  })

/** Explains how to create a red packet. */
export function HowToSheet({ onClose }: { onClose: () => void }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <OwnedOverlay requestClose={onClose}>
      <SheetFrame aria-label={text('common.redPacketHowToCreateTitle')} onPressOutside={onClose}>
        <View style={styles.close}>
          <ImageTextButton
            icon="IC_CLOSE_BORDER"
            label={text('common.cancel')}
            onPress={onClose}
            style={styles.button}
          />
        </View>
        <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll} contentContainerStyle={styles.words}>
          <PacketBanner />
          <TextView isWording role="heading" kind="heading" weight="bold">
            {text('common.redPacketHowToCreateTitle')}
          </TextView>
          <TextView isWording>{text('common.redPacketHowToCreateDesc')}</TextView>
        </ScrollView>
      </SheetFrame>
    </OwnedOverlay>
  )
}
