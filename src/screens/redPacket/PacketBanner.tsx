import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/pictures/Picture'
import type { PictureSource } from '@/components/pictures/Picture'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { RedPacketBannerImage } from '@/platform/app/build'
import { useAppWindow } from '@/platform/screen/appWindow'

const makeStyles = ({ uiColors, radius }: Theme) =>
  StyleSheet.create({ frame: { overflow: 'hidden', borderRadius: radius.card, backgroundColor: uiColors.accentTint } })

/** Shows the bank's picture, unless `source` is given. */
export function PacketBanner({ source = RedPacketBannerImage() }: { source?: PictureSource }) {
  const { size } = useTheme()
  const { isLow } = useAppWindow()
  return (
    <View style={useStyles(makeStyles).frame}>
      <Picture source={source} width="100%" height={size(isLow ? 80 : 150)} fit="cover" />
    </View>
  )
}
